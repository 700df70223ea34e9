/*
 * Flattens the packaged JSON into pairs of place and value and judges each value by the ending of
 * its place. Values is filled once, when the class is initialised, and Rules draws its sets of
 * allowed texts from those pairs, the ids in Document, the text keys, file names and enumerations.
 * Faults accepts any pairs that Flatten makes, so a small document can be judged against the real
 * data. Asset paths without a rule pass there and come out of AssetPaths with the type that each
 * must have.
 */
using System.Text.Json;

namespace Korvane.Tests.Content;

/// <summary>
/// What every text in the packaged data refers to. A text under a key that is not listed here is a fault too,
/// so a new kind of reference cannot go unchecked.
/// </summary>
public static class DataReferences
{
    /// <summary>The kind of asset that a path must name, by the ending of the place where the path stands.</summary>
    private static readonly (string Place, Type Kind)[] AssetKinds =
    [
        ("items/visual/visual_settings", typeof(ItemVisualSettings)),
        ("helicopters/visual/visual_settings", typeof(HelicopterVisualSettings)),
        ("towers/visual/visual_settings", typeof(TowerVisualSettings)),
        ("buildings/visual/visual_settings", typeof(BuildingVisualSettings)),
        ("dwellings/visual/visual_settings", typeof(DwellingVisualSettings)),
        ("tasks/visual/visual_settings", typeof(TaskVisualSettings)),
        ("groups/visual/visual_settings", typeof(ConsumablesGroupVisualSettings)),
        ("difficulties/visual_settings", typeof(DifficultyVisualSettings)),
        ("leagues/visual_settings", typeof(LeagueVisualSettings)),
        ("abilities/visual", typeof(AbilitySettings)),
        ("branches/visual", typeof(PerkTreeBranchVisualSettings)),
        ("extra_bonus/visual", typeof(PerkTreeExtraBonusVisualSettings)),
        ("slots/visual", typeof(SlotVisualSettings)),
        ("blocks/visual", typeof(BlockVisualSettings)),
        ("effects/visual", typeof(EffectSettings)),
        ("purchases/visual/visual_settings", typeof(ProductVisualSettings)),
        ("gifts/visual/visual_settings", typeof(ProductVisualSettings)),
        ("info/visual_settings", typeof(ChestProductInfoSettings)),
        ("offers/visual/visual_settings", typeof(SpecialOfferBaseVisualSettings)),
        ("level_scene", typeof(Template)),
        ("chests/visual", typeof(Template)),
        ("virtual_cameras_prefab", typeof(Template)),
        ("icon", typeof(Sprite)),
        ("avatar", typeof(Sprite)),
        ("video/path", typeof(Template)),
    ];

    /// <summary>The objects whose keys are references too.</summary>
    private static readonly string[] Maps =
    [
        "levels/cost", "daily_reward", "resists", "letters/rewards", "starting_account/items", "parting_gift",
        "promotion_reward", "stay_reward", "relegation_reward", "server/spares",
    ];

    /// <summary>
    /// Static initialisers run in the order in which they stand. Values flattens this document and
    /// consults Maps on the way, so both must stay above it; further down, Document would still be
    /// null at that point and would contribute one null entry instead of its contents.
    /// </summary>
    public static JsonObject Document { get; } = PackagedDocuments.Load(PackagedDocuments.StaticConfig) ?? [];

    public static JsonObject Texts { get; } = LocalizationService.GetLocalization();

    /// <summary>Every value of the parameters, levels, bots and server rules, under its keys: "/towers/visual/name".</summary>
    public static List<(string Place, JsonNode? Value)> Values { get; } =
    [
        .. Flatten("", Document),
        .. Files("Levels").SelectMany(level => Flatten("/levels", level)),
        .. Files("Bots").SelectMany(bot => Flatten("/bots", bot)),
        .. PackagedFiles.List("server", "*.json").SelectMany(file => Flatten($"/{Path.ChangeExtension(file, null)}", Read(file))),
    ];

    /// <summary>
    /// The sequence is lazy, so each enumeration reads and parses the files again and gives new
    /// nodes. A file whose root is an array makes the cast throw.
    /// </summary>
    public static IEnumerable<JsonObject> Files(string folder) =>
        PackagedFiles.List(folder, "*.json").Select(Read).Cast<JsonObject>();

    /// <summary>The values at the places that end with the given keys, as texts.</summary>
    public static HashSet<string> At(string ending) =>
        [.. Values.Where(entry => EndsWith(entry.Place, ending)).Select(entry => $"{entry.Value}")];

    /// <summary>
    /// Tuples compare by value, so records that share an asset leave one entry. A path that is
    /// expected to be of two kinds stays in twice and is checked against both.
    /// </summary>
    public static IEnumerable<(string Path, Type Kind)> AssetPaths() =>
        (from entry in Values
         let kind = AssetKindAt(entry.Place)
         where kind is not null
         select ($"{entry.Value}", kind)).Distinct();

    /// <summary>One line for each value that names nothing. Asset paths are left to <see cref="AssetPaths"/>.</summary>
    public static List<string> Faults(IEnumerable<(string Place, JsonNode? Value)> values)
    {
        var rules = Rules();
        return
        [
            .. from entry in values
               let allowed = rules.FirstOrDefault(rule => rule.Places.Any(place => EndsWith(entry.Place, place))).Allowed
               where entry.Value is null || !(allowed?.Contains($"{entry.Value}") ?? NeedsNoRule(entry.Place, entry.Value))
               select $"{entry.Place}: {entry.Value?.ToString() ?? "null"}",
        ];
    }

    public static IEnumerable<(string Place, JsonNode? Value)> Flatten(string place, JsonNode? node) => node switch
    {
        JsonArray array => array.SelectMany(element => Flatten(place, element)),
        JsonObject map when Maps.Any(ending => EndsWith(place, ending)) =>
            map.Select(entry => ($"{place}/*", entry.Value is null ? null : (JsonNode?)entry.Key)),
        JsonObject map => map.SelectMany(entry => Flatten($"{place}/{entry.Key}", entry.Value)),
        _ => [(place, node)],
    };

    /// <summary>The first rule that lists an ending of a place holds for it.</summary>
    private static (string[] Places, HashSet<string> Allowed)[] Rules() =>
    [
        (["virtual_cameras/name", "modifiers/state"], At("virtual_cameras/name")),
        (["name", "description", "title", "phrase"], [.. Texts.Select(text => text.Key)]),
        (["resists/*"], Names<ResistType>()),
        (["item_id", "cost/id", "cost/items/id", "rewards/items/id", "*"], Ids("items")),
        (["ticket_item", "generator_ticket_item", "leagues_starter_item"], Ids("items")),
        (["helicopters/upgrading/to", "helicopter_id"], Ids("helicopters")),
        (["helicopter_types", "helicopter_type"], At("helicopters/type")),
        (["towers/upgrading/to", "tower_id", "starting_account/towers/id"], Ids("towers")),
        (["buildings/upgrading/to", "building_id", "starting_account/buildings/id"], Ids("buildings")),
        (["level/dwellings/id"], Ids("dwellings")),
        (["ability_id", "abilities"], Ids("abilities")),
        (["abilities/effects"], Ids("effects")),
        (["drop_id"], Ids("item_drop_trees")),
        (["video_id"], Ids("video")),
        (["avatar_id"], Ids("avatars")),
        (["task_id"], At("tasks/tasks/id")),
        (["bot_id", "layouts"], [.. PackagedFiles.List("Bots", "*.json").Select(file => Path.GetFileNameWithoutExtension(file))]),
        (["server/offers/id"], At("special_offers/offers/id")),
        (["prev_league_id", "next_league_id"], At("leagues/id")),
        (["store/slots/id", "offers/id"], [.. Ids("purchases"), .. Ids("gifts")]),
        (["group"], At("store/groups")),
        (["group_id"], At("groups/group_id")),
        (["task_drop_tree_id"], At("tasks/pool")),
        (["block_id", "unlock_block_id", "starting_account/blocks"], At("blocks/id")),
        (["consumables_config/slots/slot_id"], At("consumables_config/slots/slot_id")),
        (["slot_id", "unlock_slot_id", "starting_account/slots"], At("blocks/slots/id")),
        (["map_id"], At("levels/id")),
        (["next_point_id"], At("waypoints/id")),
        (["body_target_id", "aim_target_id"], ["-1", .. At("camera_targets/id")]),
        (["modifiers/key"], ["Turn", "YRoll"]),
        (["purchases/type"], ["Virtual"]),
        (["rewards/type"], ["Item", "Drop"]),
        (["info/type"], ["Chest"]),
        (["damage_type"], Names<ResistType>()),
        (["shoot_behavior"], Names<ShotBehavior>()),
        (["slot/types", "slots/type"], Names<SlotTypes>()),
        (["action"], Names<BuildingAction>()),
        (["target"], Names<AbilityBehaviourTypes>()),
        (["activation_type"], Names<AbilityActivationTypes>()),
        (["action_type"], Names<EffectActionTypes>()),
        (["state_effect"], Names<StatusEffectTypes>()),
        (["effects/behaviour"], Names<EffectBehaviourTypes>()),
        (["value/type"], Names<EffectValueParameters.ValueType>()),
        (["requirements/type"], Names<EffectRequirementsType>()),
        (["requirements/behaviour"], Names<EffectRequirementsBehaviour>()),
        (["repeat_behaviour"], Names<EffectRequirementsRepeatBehaviour>()),
        (["event_type"], Names<TaskEventType>()),
        (["goal/counter"], Names<Server.Data.Counter>()),
        (["drop/type", "nodes/type"], Names<DropTypes>()),
        (["video/type"], Names<VideoType>()),
        (["modifiers/type"], Names<ModifierType>()),
    ];

    /// <summary>Numbers, flags, asset paths, and the texts that name a thing rather than refer to one.</summary>
    private static bool NeedsNoRule(string place, JsonNode value)
    {
        // Consulted only where no rule matches, so an ending listed here has no effect on a place
        // that a rule already covers. An entry exempts the text from checking altogether.
        string[] names =
        [
            "id", "perk_tree_id", "helicopters/type", "towers/type", "buildings/type", "weapon_type", "tasks/pool",
            "store/groups", "sale_label", "hint_pattern", "opponents/names",
        ];
        return value.GetValueKind() != JsonValueKind.String
            || AssetKindAt(place) is not null
            || names.Any(name => EndsWith(place, name));
    }

    /// <summary>
    /// Malformed JSON throws here. For the files that Values reads, this happens during static
    /// initialisation, so the first test to touch the class sees a TypeInitializationException
    /// around the real error.
    /// </summary>
    private static JsonNode? Read(string file) => JsonNode.Parse(PackagedFiles.ReadText(file) ?? "");

    /// <summary>
    /// Ids become texts just as values do in Faults, so an id of 12 matches a reference written as
    /// 12 or as "12".
    /// </summary>
    private static HashSet<string> Ids(string section) => [.. Document.Records(section, record => $"{record["id"]}")];

    /// <summary>
    /// The set compares case-sensitively, so the data must spell a name exactly as the enumeration
    /// does.
    /// </summary>
    private static HashSet<string> Names<T>()
        where T : struct, Enum => [.. Enum.GetNames<T>()];

    /// <summary>
    /// Without a match, FirstOrDefault gives a default tuple whose Kind is null. AssetPaths and
    /// NeedsNoRule both take that null to mean that the place holds no asset path.
    /// </summary>
    private static Type? AssetKindAt(string place) => AssetKinds.FirstOrDefault(asset => EndsWith(place, asset.Place)).Kind;

    /// <summary>
    /// The added slash makes an ending match whole keys only: "id" fits /towers/id but not
    /// /towers/item_id. It also requires each place to begin with a slash, as those from Flatten
    /// do.
    /// </summary>
    private static bool EndsWith(string place, string ending) => place.EndsWith($"/{ending}", StringComparison.Ordinal);
}
