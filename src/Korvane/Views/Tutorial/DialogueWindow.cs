/*
 * Steps through the speeches of a dialogue and types each phrase out over time. OnInit takes the
 * dialogue, OnShow starts the first speech, OnUpdate reveals characters, and a tap either
 * completes the phrase or calls ShowNextSpeech, which closes the window after the last one. The
 * typing state is shared by them all: _shownCount against the length of _phrase decides whether
 * typing goes on.
 */
namespace Korvane.Views;

/// <summary>A conversation of two characters, typed out. A tap finishes the phrase, or goes on to the next.</summary>
public class DialogueWindow : BoundWindow<DialogueLayout>
{
    /// <summary>Seconds for a character.</summary>
    private const float Interval = 1 / 30f;

    private const float InactiveAvatarBlendOpacity = 0.6f;

    private static readonly Color InactiveAvatarColor = new(0.039f, 0.039f, 0.042f);

    private DialogueParameters? _dialogue;
    /// <summary>
    /// Raised before each read, so -1 makes the first speech index 0.
    /// </summary>
    private int _speechIndex = -1;
    private bool _isActiveSideLeft = true;
    private string _phrase = "";
    private int _shownCount;
    private float _timeLeft;

    protected override (Button, Action)[] Bindings => [(Layout.BackgroundButton, OnTap)];

    protected override bool HidesHud => false;

    private bool IsTyping => _shownCount < _phrase.Length;

    protected override string GetPrefabPath() => ResourcesList.UiDialogueWindow;

    /// <summary>
    /// A missing argument or one of another type leaves no dialogue, and the window then closes as
    /// soon as it is shown.
    /// </summary>
    protected override void OnInit(SceneObject template, object?[] args) =>
        _dialogue = args.FirstOrDefault() as DialogueParameters;

    protected override void OnShow()
    {
        Layout.LeftCharacter.Root.Active = false;
        Layout.RightCharacter.Root.Active = false;
        ShowNextSpeech();

        // With nothing to say, the window has closed and given its layout back.
        if (IsOpen)
            base.OnShow();
    }

    protected override void OnUpdate(float dt)
    {
        _timeLeft -= dt;
        if (_timeLeft >= 0 || !IsTyping)
            return;

        // A long frame reveals several characters, and the remainder carries over. From 0, a dt of
        // 0.05 gives -0.05, which takes two steps of 1/30 to reach about 0.017, so two characters
        // appear.
        for (; _timeLeft < 0 && IsTyping; _timeLeft += Interval)
            _shownCount++;
        if (IsTyping)
            Layout.Phrase.Text = _phrase[.._shownCount];
        else
            ShowAllPhrase();
    }

    private static void InitCharacter(DialogueCharacterLayout side, DialogueCharacterParameters? character)
    {
        // A speech that leaves a character out keeps that side's panel as the previous speech left
        // it.
        if (character is null)
            return;

        var avatar = string.IsNullOrWhiteSpace(character.Avatar) ? null : character.Avatar;
        side.Root.Active = true;
        side.Avatar.Active = avatar is not null;
        side.AvatarImage.Sprite = avatar is null ? null : ResourceManager.Sprites.GetValueOrDefault(avatar);
        side.Name.Active = !string.IsNullOrWhiteSpace(character.Name);
        side.NameText.Text = character.Name;
    }

    private static void ActivateCharacter(DialogueCharacterLayout side, bool isActive)
    {
        side.AvatarImage.Color = isActive ? Color.White : InactiveAvatarColor;
        side.AvatarImage.BlendOpacity = isActive ? 0 : InactiveAvatarBlendOpacity;
        side.NameRoot.Active = isActive;
    }

    private void ShowNextSpeech()
    {
        if (_dialogue?.Speeches?.ElementAtOrDefault(++_speechIndex) is not { } speech)
        {
            Close();
            return;
        }

        InitCharacter(Layout.LeftCharacter, speech.LeftCharacter);
        InitCharacter(Layout.RightCharacter, speech.RightCharacter);
        // A speech that names no side keeps the last speaker, which is the left one at the start.
        _isActiveSideLeft = speech.IsActiveSideLeft ?? _isActiveSideLeft;
        ActivateCharacter(Layout.LeftCharacter, _isActiveSideLeft);
        ActivateCharacter(Layout.RightCharacter, !_isActiveSideLeft);

        _phrase = speech.Phrase;
        _shownCount = 0;
        // The timer keeps falling after a phrase is complete; without this reset, the waiting time
        // would type much of the next phrase at once.
        _timeLeft = 0;
        Layout.Phrase.Text = "";
        // An empty phrase counts as typed already, so the sound stays off and the next tap moves
        // on.
        Layout.Sound.Active = IsTyping;
        Layout.NextButton.Active = !IsTyping;
    }

    private void ShowAllPhrase()
    {
        _shownCount = _phrase.Length;
        Layout.Phrase.Text = _phrase;
        Layout.Sound.Active = false;
        Layout.NextButton.Active = true;
    }

    private void OnTap()
    {
        if (IsTyping)
            ShowAllPhrase();
        else
            ShowNextSpeech();
    }
}
