/*
 * Offers a bot and a helicopter for a local battle. The bot list is filled once at start, the
 * helicopter list on each call of FillHelicopters, and CheatWindow reads the choices when its play
 * button is clicked.
 */
namespace Korvane.DevTools;

public sealed class CheatChooseLocalBattleLayout : Behaviour
{
    private const string BotsFolder = "Bots";

    private readonly OrderedDictionary<string, string> _botPaths = [];

    public required Button playButton { get; init; }
    public required Dropdown botsDropdown { get; init; }
    public required Dropdown helicoptersDropdown { get; init; }

    public string? BotName => botsDropdown.SelectedOption;

    public string? BotPath => BotName is { } name ? _botPaths.GetValueOrDefault(name) : null;

    public string? SelectedHelicopter => helicoptersDropdown.SelectedOption;

    public string[] HelicoptersArray => [.. helicoptersDropdown.Options];

    /// <summary>A helicopter's id changes with its level, so the list is good for one showing only.</summary>
    public void FillHelicopters() =>
        helicoptersDropdown.Options = [.. PlayerStateService.Instance.UserHelicoptersService.Helicopters.Keys];

    protected override void OnStart()
    {
        // Of two paths with the same file name the later one wins. A file called just ".json" has
        // no name left, so as the third entry it becomes "Bot_2".
        foreach (var path in PackagedFiles.List(BotsFolder, "*.json").Where(PackagedFiles.Exists))
            _botPaths[Path.GetFileNameWithoutExtension(path) is { Length: > 0 } name ? name : $"Bot_{_botPaths.Count}"] = path;
        botsDropdown.Options = [.. _botPaths.Keys];
    }
}
