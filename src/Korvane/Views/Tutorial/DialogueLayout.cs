/*
 * Holds the widgets of a dialogue: two character panels, of which one is highlighted as the
 * speaker, and one phrase label that they share. DialogueWindow fills them and switches them as
 * the conversation goes on.
 */
namespace Korvane.Views;

public sealed class DialogueLayout : Behaviour
{
    public required DialogueCharacterLayout LeftCharacter { get; init; }
    public required DialogueCharacterLayout RightCharacter { get; init; }
    public required Label Phrase { get; init; }

    /// <summary>Only invites the next tap, which <see cref="BackgroundButton"/> takes.</summary>
    public required SceneObject NextButton { get; init; }

    public required Button BackgroundButton { get; init; }
    /// <summary>
    /// Optional; DialogueTutorialWindow switches its owner off when it shows and when it hides.
    /// </summary>
    public VelMask? Mask { get; init; }

    /// <summary>Plays the sound of typing while it is active.</summary>
    public required SceneObject Sound { get; init; }
}

public sealed class DialogueCharacterLayout : Behaviour
{
    public required SceneObject Root { get; init; }
    public required SceneObject Avatar { get; init; }
    public required VelImage AvatarImage { get; init; }
    public required SceneObject NameRoot { get; init; }
    public required SceneObject Name { get; init; }
    public required Label NameText { get; init; }
}
