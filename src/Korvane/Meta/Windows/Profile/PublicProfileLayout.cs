/*
 * Holds the widgets of a profile window and fills them for the window that owns it. ShowLoading
 * swaps the loader for the content and ShowData writes the three labels; neither calls the other,
 * so a window has to call both.
 */
namespace Korvane.Meta.Windows.Profile;

/// <summary>Serves both the player's own profile and those of others.</summary>
public sealed class PublicProfileLayout : Behaviour
{
    public required Button CloseButton { get; init; }
    public required Button CloseBack { get; init; }

    public required SceneObject LoadingState { get; init; }
    public required Image Loader { get; init; }

    public required SceneObject Content { get; init; }
    public required AvatarLayout AvatarLayout { get; init; }
    public required Label Level { get; init; }
    public required Label Nick { get; init; }
    public required Label DefencePower { get; init; }
    public Button? MessageButton { get; init; }
    public Button? EditNickButton { get; init; }

    /// <summary>
    /// One of the two objects is on and the other off after each call.
    /// </summary>
    public void ShowLoading(bool loading)
    {
        LoadingState.Active = loading;
        Content.Active = !loading;
    }

    public void ShowData(string? nick, int level, int defencePower)
    {
        Nick.Text = nick;
        Level.Text = level.ToString();
        DefencePower.Text = UiUtils.GetValueString(defencePower);
    }
}
