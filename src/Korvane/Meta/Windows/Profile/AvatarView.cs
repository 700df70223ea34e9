/*
 * Binds one avatar to its picture, level badge, selection mark and buttons. It keeps no selection
 * state, so its owner has to unselect the old view when another is chosen.
 */
namespace Korvane.Meta.Windows.Profile;

public sealed class AvatarLayout : Behaviour
{
    public required Image Avatar { get; init; }
    public required Label Level { get; init; }
    public required SceneObject LevelObject { get; init; }
    public SceneObject? IgnoreObject { get; init; }
    public required SceneObject ChosenObject { get; init; }
    public required Button EditButton { get; init; }
    public required Button ActionButton { get; init; }
}

public sealed class AvatarView(AvatarLayout layout, AvatarParameters? avatar) : IView<AvatarLayout>
{
    public AvatarLayout Layout => layout;

    public AvatarParameters? Avatar { get; private set; } = avatar;

    public void Init() => ShowAvatar();

    public void Update(float dt) { }

    /// <summary>
    /// Removes the click handlers that the owner attached, so that a layout returned to a pool does
    /// not call back into its former window.
    /// </summary>
    public void Cleanup() => layout.ActionButton.ClearListeners();

    public void RefreshAvatar(AvatarParameters? avatar)
    {
        Avatar = avatar;
        // If the new avatar has no picture, the image of the previous one stays.
        ShowAvatar();
    }

    public void ShowAvatar() => layout.Avatar.ShowAvatar(Avatar);

    public void Select() => layout.ChosenObject.Active = true;

    public void Unselect() => layout.ChosenObject.Active = false;

    public void HideLevel() => layout.LevelObject.Active = false;

    public void ShowEditButton() => layout.EditButton.Owner.Active = true;
}
