/*
 * Matches names across three sources: the packaged data as DataReferences flattens it, the texts
 * that CodeLiteral finds in the instructions of three assemblies, and the objects that the shared
 * BuiltContent fixture has gathered. A typical test is a query that yields one line for each
 * mismatch and hands the lines to AssertNone, which fails with them as its message. The private
 * methods below the tests decide which literals count as paths or text keys, which keys are
 * composed from ids, and which animators must know a name.
 */
using System.Reflection;
using System.Text.RegularExpressions;
using Korvane.Content;
using Korvane.Server;
using Korvane.Server.Data;

namespace Korvane.Tests.Content;

/// <summary>Follows every reference in the data, the code and the templates. A dangling one is reported by name.</summary>
public sealed class ContentTests(BuiltContent content) : IClassFixture<BuiltContent>
{
    /// <summary>
    /// The test framework makes a new instance of the class for each test, so these lists are
    /// static to have each assembly scanned only once.
    /// </summary>
    private static readonly List<CodeLiteral> GameCode = CodeLiteral.In(typeof(ResourcesList).Assembly);
    private static readonly List<CodeLiteral> ContentCode = CodeLiteral.In(typeof(GameContent).Assembly);
    private static readonly List<CodeLiteral> ServerCode = CodeLiteral.In(typeof(GameServer).Assembly);

    /// <summary>What the code expects of a path, by its first folder.</summary>
    private static readonly Dictionary<string, Type> KindsByFolder = new()
    {
        ["UIPrefabs"] = typeof(Template),
        ["Prefabs"] = typeof(Template),
        ["Scenes"] = typeof(Template),
        ["ScriptableObjects"] = typeof(SettingsAsset),
        ["UITextures"] = typeof(Sprite),
    };

    [Fact]
    public void Every_id_enumeration_name_and_text_key_in_the_data_names_something() =>
        AssertNone(DataReferences.Faults(DataReferences.Values));

    [Fact]
    public void A_dangling_reference_in_the_data_is_reported_by_name()
    {
        // An array adds nothing to a place, so the ability stands at /towers/abilities. It is no
        // known ability id, Kinetic is no ResistType, a null is a fault under any key, and "new"
        // has neither a rule nor an exemption.
        var data = JsonNode.Parse("""
            {"towers": [{"abilities": ["nothing"], "shoot": {"damage_type": "Kinetic", "damage": null}, "new": "x"}]}
            """);

        Assert.Equal(
            ["/towers/abilities: nothing", "/towers/shoot/damage_type: Kinetic", "/towers/shoot/damage: null", "/towers/new: x"],
            DataReferences.Faults(DataReferences.Flatten("", data)));
    }

    [Fact]
    public void Every_path_names_an_asset_of_its_kind()
    {
        // Constants are compiled into the code that uses them, so the fields are read by
        // reflection as well as the literals. Only the literals pass through IsAssetPath: a field
        // whose first folder is not in KindsByFolder ends the test with a KeyNotFoundException.
        var listed = typeof(ResourcesList).GetFields().Select(field => field.GetValue(null)).OfType<string>();
        var mentioned = GameCode.Select(literal => literal.Text).Where(IsAssetPath);
        IEnumerable<(string Path, Type Kind)> paths =
        [
            .. DataReferences.AssetPaths(),
            .. listed.Concat(mentioned).Select(path => (path, KindsByFolder[path.Split('/')[0]])),
            .. SettingsTexts("Path$").Select(path => (path.Text, typeof(Template))),
        ];

        // IsInstanceOfType is false for null, so a null from Load is reported in the same way as
        // an asset of the wrong kind.
        AssertNone(paths
            .Where(asset => !asset.Kind.IsInstanceOfType(Assets.Load(asset.Path)))
            .Select(asset => $"{asset.Path} is no {asset.Kind.Name}"));
    }

    [Fact]
    public void Every_text_key_in_the_code_and_the_templates_has_a_text() => AssertNone(
        from key in TextKeys()
        where !DataReferences.Texts.ContainsKey(key.Text)
        select $"{key.Place}: {key.Text}");

    // This also finds a key that is misspelt where it is not recognised as one.
    [Fact]
    public void Every_text_is_used() => AssertNone(DataReferences.Texts.Select(text => text.Key)
        .Except(TextKeys().Select(key => key.Text))
        .Except(GameCode.Concat(ContentCode).Concat(ServerCode).Select(literal => literal.Text))
        .Except(DataReferences.Values.Select(entry => $"{entry.Value}")));

    [Fact]
    public void Every_sound_that_is_played_exists()
    {
        // The pattern "." matches any name, so each text property of a SoundsLayout counts as a
        // sound. Calls named Sound or PlaySound are recognised by name alone, whatever type
        // declares them, and calls on SoundPlayer by their type, whatever their name.
        IEnumerable<(string Name, string Place)> sounds =
        [
            .. content.All<SoundSource>().Select(source => (source.Item.Sound, source.Place)),
            .. content.All<SoundsLayout>().SelectMany(layout => TextsOf(layout.Item, ".")),
            .. from literal in GameCode.Concat(ContentCode)
               where literal.Consumer is { Name: nameof(Clip.Sound) or nameof(SoundsService.PlaySound) }
                   || literal.Consumer?.DeclaringType == typeof(SoundPlayer)
               select (literal.Text, literal.Owner.Name),
        ];

        AssertNone(sounds
            .Where(sound => Assets.Load(Sound.Folder + sound.Name) is not Sound)
            .Select(sound => $"{sound.Place}: {sound.Name}"));
    }

    [Fact]
    public void Every_state_and_parameter_that_the_code_names_is_known_to_its_animator() => AssertNone(
        from literal in GameCode
        where literal.Consumer?.DeclaringType == typeof(Animator)
        from place in AnimatorsWithout(literal)
        select $"{literal.Owner.Name} asks {place} for {literal.Text}");

    /// <summary>
    /// InstanceOf only looks up what the fixture has built and throws for a template that it never
    /// met. A rig without an animator gives null, which is not true, so each of its cameras is
    /// reported.
    /// </summary>
    [Fact]
    public void Every_camera_of_a_level_is_a_state_of_its_rig() => AssertNone(
        from level in DataReferences.Files("Levels")
        let settings = StaticDataService.Instance.MapsService.VirtualCamerasForBlockId(level.GetValue<int>("id"))
        let rig = content.InstanceOf(Assets.Require<Template>(settings.PrefabPath ?? "")).FindInChildren<Animator>()
        from camera in settings.VirtualCameraParametersesByName.Keys
        where rig?.HasState(camera) != true
        select $"{settings.PrefabPath}: {camera}");

    /// <summary>
    /// Only Enter and Escape are looked at; settings for other animation types pass unchecked. A
    /// layout without an animator is reported for both, since null is not true.
    /// </summary>
    [Fact]
    public void Every_helicopter_answers_the_triggers_of_its_settings() => AssertNone(
        from look in content.All<HelicopterVisualSettings>()
        let animator = content.InstanceOf(look.Item.Prefab).Get<HelicopterLayout>().Animator
        from animation in look.Item.AnimationSettings
        where animation.Type is HelicopterAnimationTypes.Enter or HelicopterAnimationTypes.Escape
        where animator?.HasParameter(animation.Key) != true
        select $"{look.Place}: {animation.Key}");

    private static void AssertNone(IEnumerable<string> faults)
    {
        // Joining the lines first lets one run name all the faults instead of stopping at the
        // first. Distinct folds repeats, as when one class mentions the same missing key twice.
        var lines = string.Join('\n', faults.Distinct());
        Assert.True(lines.Length == 0, lines);
    }

    /// <summary>
    /// A text that is itself a folder of assets is not a path. With an asset at
    /// ScriptableObjects/Towers/sentry, the text "ScriptableObjects/Towers/" is a prefix of it and
    /// is left out, while the full path is kept.
    /// </summary>
    private static bool IsAssetPath(string text) =>
        KindsByFolder.ContainsKey(text.Split('/')[0])
        && !text.Contains(' ')
        && !Assets.Library.Paths.Any(path => path.StartsWith($"{text.TrimEnd('/')}/", StringComparison.Ordinal));

    /// <summary>The texts in the properties whose names match.</summary>
    private static IEnumerable<(string Text, string Place)> TextsOf(object holder, string pattern) =>
        from property in holder.GetType().GetProperties()
        where property.PropertyType == typeof(string) && Regex.IsMatch(property.Name, pattern)
        let text = (string?)property.GetValue(holder)
        where text is not null
        select (text, $"{holder.GetType().Name}.{property.Name}");

    /// <summary>The keys that the game and the server put together from an id.</summary>
    private static IEnumerable<string> ComposedKeys()
    {
        // No literal holds these keys whole, so without this list Every_text_is_used would report
        // their texts. Hints count from 0: a HintsCount of 3 asks for 0, 1 and 2. An ability with
        // the id "freeze" needs "freeze_name" and "freeze_description". Code that composes keys in
        // a new way needs an entry here.
        var data = StaticDataService.Instance;
        var values = data.StaticParametersService;
        return
        [
            .. Enumerable.Range(0, values.HintsCount).Select(hint => string.Format(values.HintPattern ?? "", hint)),
            .. data.ShopService.Groups.Select(group => $"ui_text_group_{group}"),
            .. Enum.GetValues<ResistType>().Select(type => $"code_ui_text_{type}"),
            .. DataReferences.At("abilities/id").SelectMany(id => new[] { $"{id}_name", $"{id}_description" }),
            .. DataReferences.At("letters/id").SelectMany(id => new[] { $"{id}_caption", $"{id}_text" }),
            "letter_season_result_caption",
            "letter_defence_result_caption",
        ];
    }

    /// <summary>
    /// The text must be in lower case with at least one underscore, so "shop" is out. "ui_text_ok"
    /// then counts wherever it stands, while "season_result" counts only if the call that consumes
    /// it takes a text key.
    /// </summary>
    private static bool IsTextKey(CodeLiteral literal) =>
        Regex.IsMatch(literal.Text, "^[a-z]+(_[a-z0-9]+)+$")
        && (Regex.IsMatch(literal.Text, "^(ui_text|code_ui)_") || TakesTextKey(literal.Consumer));

    /// <summary>The look-ups of texts, whatever has a textKey, and in a view whatever has any parameter named as a key.</summary>
    private static bool TakesTextKey(MethodBase? call) =>
        call?.DeclaringType == typeof(LocalizationService)
        || call == typeof(GameData).GetMethod(nameof(GameData.Text))
        || call?.GetParameters().Any(parameter => parameter.Name == "textKey") == true
        || (Regex.IsMatch(call?.DeclaringType?.Namespace ?? "", @"^Korvane\.(Meta|Views|Play\.(Hud|Windows))")
            && call?.GetParameters().Any(parameter => Regex.IsMatch(parameter.Name ?? "", "[kK]ey$")) == true);

    /// <summary>
    /// The pattern is a regular expression on property names, so the ending of a new property's
    /// name decides whether its text is checked.
    /// </summary>
    private IEnumerable<(string Text, string Place)> SettingsTexts(string pattern) =>
        content.All<SettingsAsset>().SelectMany(settings => TextsOf(settings.Item, pattern));

    /// <summary>
    /// Two tests draw on this list in opposite directions: each key here must have a text, and each
    /// text must have a key here or be mentioned in the code or the data. A source left out
    /// therefore weakens the first and can raise false reports in the second.
    /// </summary>
    private IEnumerable<(string Text, string Place)> TextKeys() =>
    [
        .. content.All<LocalizationBinder>().Select(binder => (binder.Item.LocalizationKey, binder.Place)),
        .. SettingsTexts("(Name|Title|Description)Key$"),
        .. ComposedKeys().Select(key => (key, "Composed")),
        .. GameCode.Concat(ServerCode).Where(IsTextKey).Select(literal => (literal.Text, literal.Owner.Name)),
    ];

    /// <summary>
    /// Where the code takes the animator from a behaviour's property, it must know the name in every template.
    /// Otherwise some animator must.
    /// </summary>
    private IEnumerable<string> AnimatorsWithout(CodeLiteral literal)
    {
        // The call before the text shows the animator only if it returns one. Otherwise the target
        // cannot be told, and a single animator that knows the name is enough.
        if (literal.Source is not MethodInfo { DeclaringType: { } layout } getter || getter.ReturnType != typeof(Animator))
            return content.All<Animator>().Any(animator => Knows(animator.Item)) ? [] : ["every animator"];

        // A holder whose property is null does not match the pattern and is not reported. Invoke
        // passes no arguments, so the source must be a getter or another method without
        // parameters.
        return from holder in content.All<object>()
               where layout.IsInstanceOfType(holder.Item)
               where getter.Invoke(holder.Item, null) is Animator animator && !Knows(animator)
               select holder.Place;

        // Hash accepts a state or a parameter, because the hash alone does not show which is
        // meant. Methods without an arm are taken to name a parameter, so a new one that takes a
        // state needs its own arm.
        bool Knows(Animator animator) => literal.Consumer?.Name switch
        {
            nameof(Animator.Play) => animator.HasState(literal.Text),
            nameof(Animator.ClipLength) => animator.ClipLength(literal.Text) > 0,
            nameof(Animator.Hash) => animator.HasState(literal.Text) || animator.HasParameter(literal.Text),
            _ => animator.HasParameter(literal.Text),
        };
    }
}
