namespace Korvane.Services.Network;

/// <summary>Keeps the label on its object showing the text of a key.</summary>
public abstract class LocalizationBinder : Behaviour
{
    private Label? _text;

    public string LocalizationKey { get; set; } = "INSERT_KEY_HERE";

    protected override void OnCreated() => _text = Owner.Get<Label>();

    protected override void OnStart()
    {
        LocalizationService.AddOnChangeLanguageDelegate(OnChangeLanguage);
        OnChangeLanguage();
    }

    // A label that was built before the texts came is drawn as soon as it is switched on, a frame before it starts.
    protected override void OnEnabled() => OnChangeLanguage();

    protected override void OnDestroyed() => LocalizationService.RemoveOnChangeLanguageDelegate(OnChangeLanguage);

    private void OnChangeLanguage() => _text?.Text = LocalizationService.StringWithKey(LocalizationKey);
}

/// <summary>For a plain text of the interface.</summary>
public sealed class LocalizationUiText : LocalizationBinder;

/// <summary>For a text of the interface that may hold markup.</summary>
public sealed class LocalizationUiLabel : LocalizationBinder;

/// <summary>For a text that belongs to something in the world.</summary>
public sealed class LocalizationUiLabelGame : LocalizationBinder;
