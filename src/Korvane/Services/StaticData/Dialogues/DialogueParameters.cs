/*
 * Models a dialogue as an ordered list of phrases, each with an optional character on the left and
 * on the right. Names and phrases are stored as text keys and resolved on every read. An
 * active_side of 0 makes the left side active and any other number the right one.
 */
namespace Korvane.Services.StaticData;

public sealed record DialogueParameters(string Id, List<DialogueSpeech>? Speeches)
{
    /// <summary>
    /// ToList parses the speeches at once, so later reads share the same DialogueSpeech objects.
    /// Speeches can be null and needs a test before it is walked.
    /// </summary>
    public static DialogueParameters Parse(JsonObject json) =>
        new(json.Identifier("id"), json.ArrayRecord("speeches", speeches => speeches.Records(DialogueSpeech.Parse).ToList()));
}

/// <summary>One phrase on the screen.</summary>
public sealed class DialogueSpeech(JsonObject json)
{
    private readonly string _phraseKey = json.Reference("phrase");

    /// <summary>None when the previous speaker goes on.</summary>
    public bool? IsActiveSideLeft { get; } = json.Optional<int>("active_side") is { } side ? side == 0 : null;

    public DialogueCharacterParameters? LeftCharacter { get; } = json.Record("left_char", DialogueCharacterParameters.Parse);
    public DialogueCharacterParameters? RightCharacter { get; } = json.Record("right_char", DialogueCharacterParameters.Parse);
    public string Phrase => LocalizationService.StringWithKey(_phraseKey);

    public static DialogueSpeech Parse(JsonObject json) => new(json);
}

public sealed class DialogueCharacterParameters(JsonObject json)
{
    private readonly string _nameKey = json.Reference("name");

    /// <summary>The path of the portrait.</summary>
    public string? Avatar { get; } = json.GetValue<string>("avatar");

    public string Name => LocalizationService.StringWithKey(_nameKey);

    public static DialogueCharacterParameters Parse(JsonObject json) => new(json);
}
