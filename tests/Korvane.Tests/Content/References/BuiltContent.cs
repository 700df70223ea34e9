using System.Collections;
using System.Reflection;

namespace Korvane.Tests.Content;

/// <summary>
/// A game in which every asset has been made and every template and scene built once, also those that are only held in
/// the field of an asset or of a behaviour.
/// </summary>
public sealed class BuiltContent : IDisposable
{
    private const BindingFlags OwnFields =
        BindingFlags.DeclaredOnly | BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    private readonly TestGame _game = TestGame.AtBase();
    private readonly OrderedDictionary<object, string> _places = new(ReferenceEqualityComparer.Instance);
    private readonly Dictionary<Template, SceneObject> _instances = [];

    public BuiltContent() => _game.Prepared(game =>
    {
        var overlays = SceneLoader.Roots.ToList();
        foreach (var path in Assets.Library.Paths)
            Visit(Assets.Load(path), path);

        // What the game starts with is registered under no path.
        foreach (var behaviour in overlays.SelectMany(root => root.FindAllInChildren<Behaviour>()))
            _places.TryAdd(behaviour, behaviour.Owner.Name);
        game.Step();
    });

    /// <summary>Every asset and behaviour of a kind, with the path under which it was first met.</summary>
    public IEnumerable<(T Item, string Place)> All<T>() =>
        _places.Where(entry => entry.Key is T).Select(entry => ((T)entry.Key, entry.Value));

    public SceneObject InstanceOf(Template template) => _instances[template];

    public void Dispose() => _game.Dispose();

    private static IEnumerable<object?> FieldValues(object holder)
    {
        for (var type = holder.GetType(); type is not null && type.Assembly != typeof(Behaviour).Assembly; type = type.BaseType)
        {
            foreach (var field in type.GetFields(OwnFields))
                yield return field.GetValue(holder);
        }
    }

    private void Visit(object? item, string place)
    {
        if (item is null or string or ValueType || !_places.TryAdd(item, place))
            return;

        IEnumerable held = item switch
        {
            Template template => Build(template).Tree().SelectMany(node => node.Behaviours).ToList(),
            ICollection collection and IEnumerable<object> => collection,
            _ when item is SettingsAsset or Behaviour || item.GetType().Assembly == typeof(ResourcesList).Assembly =>
                FieldValues(item),
            _ => Array.Empty<object>(),
        };
        foreach (var part in held)
            Visit(part, place);
    }

    private SceneObject Build(Template template) => _instances[template] = template.Instantiate(active: false);
}
