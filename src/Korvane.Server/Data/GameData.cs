/*
 * Loads the whole content folder in its constructor and then serves it through get-only
 * properties. Each file passes through Read, which notes it in Sources and turns malformed JSON
 * into an InvalidDataException that names the file. Section adds the path of a parameter file, and
 * its overload with a kind also indexes the records by id. The parameters and texts are kept a
 * second time as shared documents for the clients. GameServer builds this on another thread and
 * waits for it before it creates anything that uses the data.
 */
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Korvane.Server.Data;

/// <summary>The files of the content folder, as far as the rules read them.</summary>
internal sealed class GameData
{
    public const string BotAvatar = "bot";

    private readonly string _folder;
    private readonly Dictionary<string, string> _texts = [];

    public GameData(string folder)
    {
        // Must come first, since Files and Read build their paths from it.
        _folder = folder;
        // Each parameter file goes in whole under its name, including keys that the records below
        // do not have. The files come in a fixed order, so unchanged content gives the same hash
        // at each start. Typed sections read their file again, which lists it in Sources twice,
        // with different shapes.
        Config = new(new(Files("parameters").Select(file =>
            KeyValuePair.Create(file.Name, (JsonNode?)Read<JsonNode>(file.Path)))));
        // A key in two files takes the text of the later one by name: b.json overrides a.json.
        foreach (var (key, text) in Files("texts/en").SelectMany(file => Read<Dictionary<string, string>>(file.Path)))
            _texts[key] = text;
        // SharedDocument serializes its data at once, so the texts must be complete by now.
        Localization = new(Json.Node(_texts).AsObject());

        Static = Section<StaticParameters>("static_parameters");
        PlayerLevels = Section<List<PlayerLevelRecord>>("player_leveling");
        Items = Section<string, ItemRecord>("items", "item", r => r.Id);
        Exchanges = Section<string, ExchangeRecord>("exchanges_rate", "exchange", r => r.ItemId);
        Boosters = Section<string, BoosterRecord>("boosters", "booster", r => r.ItemId);
        Generators = Section<string, GeneratorRecord>("generators", "generator", r => r.BuildingId);
        Purchases = Section<string, PurchaseRecord>("purchases", "purchase", r => r.Id);
        Gifts = Section<string, GiftRecord>("gifts", "gift", r => r.Id);
        DropTrees = Section<string, DropTreeRecord>("item_drop_trees", "drop tree", r => r.Id);
        Helicopters = Section<string, UnitRecord>("helicopters", "helicopter", r => r.Id);
        Towers = Section<string, UnitRecord>("towers", "tower", r => r.Id);
        Buildings = Section<string, UnitRecord>("buildings", "building", r => r.Id);
        PerkTrees = Section<List<PerkTreeRecord>>("perks_tree");
        Abilities = Section<string, AbilityRecord>("abilities", "ability", r => r.Id);
        Effects = Section<string, EffectRecord>("effects", "effect", r => r.Id);
        Difficulties = Section<int, DifficultyRecord>("difficulties", "difficulty", r => r.Difficulty);
        Acts = Section<Act, ActRecord>("tutorial", "tutorial act", r => (Act)r.TutorialActId);
        // The bots' avatar is left out, so code that picks from or checks against this list does
        // not meet it.
        Avatars = [.. Section<List<NamedRecord>>("avatars").Select(r => r.Id).Where(id => id != BotAvatar)];
        OfferIds = [.. Section<OffersRecord>("special_offers").Offers.Select(r => r.Id)];

        // One file holds both lists, so it is read once and split into two catalogues. The tasks
        // below work the same way.
        var consumables = Section<ConsumablesRecord>("consumables_config");
        ConsumableSlots = new("consumable slot", consumables.Slots, r => r.SlotId);
        Consumables = new("consumable", consumables.Items, r => r.ItemId);

        var tasks = Section<TasksRecord>("tasks");
        TaskSlots = new("task slot", tasks.TaskSlots, r => r.Id);
        Tasks = new("task", tasks.Tasks, r => r.Id);

        LeagueRules = Section<LeaguesRecord>("leagues_config");
        Leagues = new("league", LeagueRules.Leagues, r => r.Id);

        (Blocks, Slots) = ReadMaps();
        // A bot's id is its file name, not a value in the file. The catalogue runs through the
        // query as it is built, so the files are read here and Base is computed once for each bot.
        Bots = new("bot", Files("Bots").Select(file => new BotRecord(file.Name, Read<BotFile>(file.Path).Base)), r => r.Id);

        // The files in this folder stay out of Config, which takes only those directly in the
        // parameters folder, so clients are not sent them.
        Start = Read<StartingAccount>("server/starting_account.json");
        Opponents = Read<OpponentRules>("server/opponents.json");
        Seasons = Read<SeasonRules>("server/seasons.json");
        Offers = Read<List<OfferSchedule>>("server/offers.json");
        Letters = Read<List<LetterRecord>>("server/letters.json");
        Spares = Read<Bundle>("server/spares.json");
        Tutorial = Read<TutorialRules>("server/tutorial.json");
    }

    /// <summary>Each file that was read, and as what: the content checks derive from it which keys the server knows.</summary>
    public List<(string Path, Type Shape)> Sources { get; } = [];

    public SharedDocument Config { get; }
    public SharedDocument Localization { get; }

    public StaticParameters Static { get; }
    public IReadOnlyList<PlayerLevelRecord> PlayerLevels { get; }
    public IReadOnlyList<string> Avatars { get; }

    public Catalogue<string, ItemRecord> Items { get; }
    public Catalogue<string, ExchangeRecord> Exchanges { get; }
    public Catalogue<string, PurchaseRecord> Purchases { get; }
    public Catalogue<string, GiftRecord> Gifts { get; }
    public Catalogue<string, DropTreeRecord> DropTrees { get; }
    public IReadOnlyList<string> OfferIds { get; }

    public Catalogue<int, BlockRecord> Blocks { get; }
    public Catalogue<int, SlotRecord> Slots { get; }
    public Catalogue<string, UnitRecord> Towers { get; }
    public Catalogue<string, UnitRecord> Buildings { get; }
    public Catalogue<string, GeneratorRecord> Generators { get; }
    public Catalogue<string, BoosterRecord> Boosters { get; }

    public Catalogue<string, UnitRecord> Helicopters { get; }
    public IReadOnlyList<PerkTreeRecord> PerkTrees { get; }
    public Catalogue<string, AbilityRecord> Abilities { get; }
    public Catalogue<string, EffectRecord> Effects { get; }
    public Catalogue<string, ConsumableSlotRecord> ConsumableSlots { get; }
    public Catalogue<string, ConsumableRecord> Consumables { get; }

    /// <summary>
    /// MiddleDifficulty uses half the count as a key, so 1 for three difficulties and 2 for four.
    /// That number must exist as a difficulty, which numbering from 0 without gaps ensures.
    /// </summary>
    public Catalogue<int, DifficultyRecord> Difficulties { get; }
    public Catalogue<string, BotRecord> Bots { get; }
    public Catalogue<string, TaskSlotRecord> TaskSlots { get; }
    public Catalogue<string, TaskRecord> Tasks { get; }
    public LeaguesRecord LeagueRules { get; }
    public Catalogue<string, LeagueRecord> Leagues { get; }
    public Catalogue<Act, ActRecord> Acts { get; }

    public StartingAccount Start { get; }
    public OpponentRules Opponents { get; }
    public SeasonRules Seasons { get; }
    public IReadOnlyList<OfferSchedule> Offers { get; }
    public IReadOnlyList<LetterRecord> Letters { get; }
    public TutorialRules Tutorial { get; }

    /// <summary>The gems that take the place of one of an item once the player has no more use for it.</summary>
    public Bundle Spares { get; }

    /// <summary>The difficulty that the game forecasts with in leagues and in the tutorial.</summary>
    public DifficultyRecord MiddleDifficulty => Difficulties[Difficulties.Count() / 2];

    /// <summary>
    /// Keys come from the data, so an unknown one is reported as a data error and not as a refused
    /// request.
    /// </summary>
    public string Text(string key) =>
        _texts.TryGetValue(key, out var text) ? text : throw new InvalidDataException($"No text {key}.");

    private (Catalogue<int, BlockRecord>, Catalogue<int, SlotRecord>) ReadMaps()
    {
        // The groups are flattened, as only the id matters here. An id that occurs twice makes
        // ToDictionary throw.
        var blockTerms = Section<List<UnlockTermsGroup>>("blocks_requirements")
            .SelectMany(group => group.Blocks)
            .ToDictionary(terms => terms.BlockId);
        var slotTerms = Section<List<UnlockTermsGroup>>("slots_requirements")
            .SelectMany(group => group.Slots)
            .ToDictionary(terms => terms.SlotId);
        List<BlockRecord> blocks = [];
        List<SlotRecord> slots = [];
        // The names must include their extension, as none is added. Each map is read when the loop
        // reaches it.
        foreach (var map in Read<LevelList>("routing.json").Levels.Select(name => Read<LevelFile>($"Levels/{name}")))
        {
            foreach (var block in map.Level.Blocks)
            {
                // A block without terms gets the defaults: no cost, no unlocking time and no
                // required buildings. Slots are treated alike and become Normal.
                blocks.Add(new(block.Id, map.Id, blockTerms.GetValueOrDefault(block.Id) ?? new()));
                foreach (var slot in block.Slots ?? [])
                    slots.Add(new(slot.Id, block.Id, map.Id, slotTerms.GetValueOrDefault(slot.Id) ?? new()));
            }
        }

        // Maps come in routing order, so blocks 5, 6 and then 1, 2 are sorted to 1, 2, 5, 6. One
        // catalogue spans all maps, so an id must be unique across them, not just within its map.
        return (new("block", blocks.OrderBy(r => r.Id), r => r.Id), new("slot", slots.OrderBy(r => r.Id), r => r.Id));
    }

    /// <summary>
    /// Keeps the order of the file. Two records with the same id make the catalogue's constructor
    /// throw.
    /// </summary>
    private Catalogue<TId, T> Section<TId, T>(string key, string kind, Func<T, TId> idOf) where TId : notnull where T : class =>
        new(kind, Section<List<T>>(key), idOf);

    private T Section<T>(string key) => Read<T>($"parameters/{key}.json");

    /// <summary>
    /// The system promises no order for GetFiles, and both the hashes and the overriding of texts
    /// depend on one. Paths are made relative because Read puts the folder in front again.
    /// </summary>
    private IEnumerable<(string Name, string Path)> Files(string folder) =>
        Directory.GetFiles(Path.Combine(_folder, folder), "*.json")
            .Order(StringComparer.Ordinal)
            .Select(path => (Path.GetFileNameWithoutExtension(path), Path.GetRelativePath(_folder, path)));

    private T Read<T>(string path)
    {
        // Noted before the attempt, so a file that fails is listed too.
        Sources.Add((path, typeof(T)));
        try
        {
            return Json.Read<T>(File.ReadAllText(Path.Combine(_folder, path)));
        }
        catch (JsonException error)
        {
            // Only JSON errors are wrapped, to add the path. A missing file surfaces as the
            // exception of File.ReadAllText.
            throw new InvalidDataException($"The data file {path} cannot be read: {error.Message}", error);
        }
    }
}
