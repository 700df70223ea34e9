namespace Korvane.Views;

public static class AvatarLooks
{
    public static AvatarParameters? Find(string? avatarId) => AvatarService.Instance.Avatars.Find(avatarId);

    /// <summary>An unknown avatar, or one without a picture, leaves the image as it is.</summary>
    public static void ShowAvatar(this Image image, AvatarParameters? avatar) =>
        image.Sprite = Assets.Load<Sprite>(avatar?.VisualParameters?.Icon) ?? image.Sprite;
}
