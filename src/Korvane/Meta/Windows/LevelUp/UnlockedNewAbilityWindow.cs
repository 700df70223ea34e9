/*
 * Introduces a newly unlocked ability. OnInit looks the ability up by the id in the arguments, and
 * OnShow chooses between film and icon by whether a video path is found. A film is only loaded and
 * prepared at that point; it plays when the player taps the play button, which then disappears.
 */
namespace Korvane.Meta.Windows.LevelUp;

public sealed class UnlockedNewAbilityLayout : Behaviour
{
    public required Button OkButton { get; init; }
    public required Label AbilityName { get; init; }
    public required SceneObject ImageAbility { get; init; }
    public required Image AbilityImage { get; init; }
    public required SceneObject VideoAbility { get; init; }
    public required Button PlayVideoButton { get; init; }
    public required VideoPlayer VideoPlayer { get; init; }
}

/// <summary>Presents an ability with its film, or with its icon if it has none. Its argument is the ability's id.</summary>
public class UnlockedNewAbilityWindow : BoundWindow<UnlockedNewAbilityLayout>
{
    /// <summary>
    /// Null until OnInit and for an id that isn't found; OnShow then leaves the name empty.
    /// </summary>
    public AbilityParameters? Ability { get; private set; }

    protected override (Button, Action)[] Bindings => [(Layout.OkButton, OnOkClick), (Layout.PlayVideoButton, OnPlayClick)];

    protected override bool HidesHud => false;

    protected override string GetPrefabPath() => ResourcesList.UiUnlockedNewAbilityWindow;

    protected override void OnInit(SceneObject template, object?[] args)
    {
        Ability = StaticDataService.Instance.AbilitiesService.AbilityForId(args[0] as string);
        // OnPlayClick switches this button off, so it has to be switched on again for a template
        // that was used before.
        Layout.PlayVideoButton.Owner.Active = true;
    }

    protected override void OnShow()
    {
        Layout.AbilityName.Text = Ability?.Name ?? "";
        base.OnShow();

        var path = VideoStaticService.Instance.GetParameters(Ability?.VideoId)?.Path;
        Layout.VideoAbility.Active = !string.IsNullOrEmpty(path);
        // The two areas exclude each other: a null or empty path shows the icon, any other path
        // the film.
        Layout.ImageAbility.Active = !Layout.VideoAbility.Active;
        if (Layout.VideoAbility.Active)
            ShowAbilityVideo(path);
        else
            ShowAbilityImage();
    }

    protected virtual void OnOkClick() => Close();

    private void ShowAbilityVideo(string? path)
    {
        var player = Layout.VideoPlayer;
        player.TargetTexture.Release();
        player.Clip = Assets.Load<VideoClip>(path);
        player.Time = 0;
        // Playback is left to OnPlayClick, and the clip waits at its beginning until then.
        player.Prepare();
    }

    private void ShowAbilityImage()
    {
        if (ResourceManager.FindSettings<AbilitySettings>(Ability?.Visual) is { } settings)
            Layout.AbilityImage.Sprite = settings.Icon;
    }

    private void OnPlayClick()
    {
        Layout.VideoPlayer.Play();
        Layout.PlayVideoButton.Owner.Active = false;
    }
}
