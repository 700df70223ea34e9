/*
 * Shows and hides one full-screen loader through static methods that act on the instance
 * constructed last. Show, Hide and SetText reach its layout through CheckForNull, so calling them
 * before construction or after the layout is destroyed throws. Show and Hide belong together: the
 * first mutes the audio and stops the scene's music, and the second reverses both.
 */
using System.Globalization;
using System.Runtime.CompilerServices;

namespace Korvane.Views;

public sealed class LoaderSceneContentLayout : Behaviour
{
    public required Label LoaderText { get; init; }
    public required Label VersionText { get; init; }

    /// <summary>Hides the title picture from a wait that is over soon.</summary>
    public required SceneObject Curtain { get; init; }
}

/// <summary>The full-screen loader. The game is silent while it shows.</summary>
public sealed class LoaderScene
{
    private static LoaderScene? _instance;

    private readonly LoaderSceneContentLayout _layout;

    static LoaderScene() => Runtime.OnReset(() => _instance = null);

    public LoaderScene(LoaderSceneContentLayout layout)
    {
        _layout = layout;
        _instance = this;
    }

    public static void Show()
    {
        // Fetched first, so that a missing loader throws before the screen or the audio has been
        // changed.
        var layout = CheckForNull();
        SetVersion(GameApplication.Instance.GameSettings.AppSettings.AppVersion);
        Screen.Dissolve();

        // The start has nothing to show before the picture.
        layout.Curtain.Active = GameApplication.Instance.CurrentScene is not null;
        layout.Owner.Active = true;
        GameSettingsService.Instance.MuteAudio(true);
        GameApplication.Instance.CurrentScene?.StopMusic();
    }

    public static void Hide()
    {
        Screen.Dissolve();
        CheckForNull().Owner.Active = false;
        GameSettingsService.Instance.MuteAudio(false);
        GameApplication.Instance.CurrentScene?.PlayMusic();
    }

    public static void SetText(string text) => CheckForNull().LoaderText.Text = text;

    /// <summary>Empty until the game parameters have said which texts are hints.</summary>
    public static string GetRandomHints()
    {
        var parameters = StaticDataService.Current?.StaticParametersService;
        if (!LocalizationService.HasInstance || parameters is not { HintPattern: { Length: > 0 } pattern })
            return "";

        // The upper bound is exclusive: a pattern of hint_{0} with a count of 3 gives hint_0,
        // hint_1 or hint_2.
        var key = string.Format(CultureInfo.InvariantCulture, pattern, Rng.Range(0, parameters.HintsCount));
        return LocalizationService.StringWithKey(key);
    }

    public static void ShowRandomHints() => SetText(GetRandomHints());

    private static void SetVersion(int version) => CheckForNull().VersionText.Text = version.ToString();

    /// <summary>
    /// The compiler fills in the caller's name, so a failure in Hide reads "Loader Hide func". The
    /// static instance can outlive its layout, which is why destruction is tested apart from null.
    /// </summary>
    private static LoaderSceneContentLayout CheckForNull([CallerMemberName] string funcName = "") => _instance switch
    {
        null => throw new NullReferenceException($"Loader {funcName} func, _instance can't be null"),
        { _layout.IsDestroyed: false } => _instance._layout,
        _ => throw new NullReferenceException($"Loader {funcName} func, _layout can't be null"),
    };
}
