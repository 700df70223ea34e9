namespace Korvane.Meta.Windows.Profile;

public static class AvatarLooks
{
    public static AvatarParameters? Find(string? avatarId) => AvatarService.Instance.Avatars.Find(avatarId);

    /// <summary>An unknown avatar, or one without a picture, leaves the image as it is.</summary>
    public static void ShowAvatar(this Image image, AvatarParameters? avatar)
    {
        if (avatar?.VisualParameters?.Icon is not { Length: > 0 } path)
            return;

        ResourceManager.Load<Sprite>(path);
        image.Sprite = ResourceManager.Sprites.GetValueOrDefault(path) ?? image.Sprite;
    }
}
