namespace Korvane.Engine;

/// <summary>A name and a function that builds an object tree. Callbacks wait until the whole tree is built.</summary>
public sealed class Template(string name, Func<SceneObject> build)
{
    public string Name => name;

    internal static bool IsBuilding { get; private set; }

    /// <summary>Builds a live instance, as active as the template leaves it unless <paramref name="active"/> is given.</summary>
    public SceneObject Instantiate(SceneObject? parent = null, bool? active = null)
    {
        var outer = IsBuilding;
        try
        {
            IsBuilding = true;
            var root = build().Named(name);
            root.Active = active ?? root.Active;
            IsBuilding = false;

            if (parent is null)
                root.GoLive();
            else
                root.SetParent(parent);
            return root;
        }
        finally
        {
            IsBuilding = outer;
        }
    }

    /// <summary>Builds the tree as a part of the template that is being built.</summary>
    public SceneObject Embed() => build().Named(name);

    /// <summary>Builds a tree that joins no scene and gets no callbacks.</summary>
    internal static SceneObject BuildApart(Func<SceneObject> build)
    {
        var outer = IsBuilding;
        try
        {
            IsBuilding = true;
            return build();
        }
        finally
        {
            IsBuilding = outer;
        }
    }
}
