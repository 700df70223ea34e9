namespace Korvane.Resources;

/// <summary>Marks an instance with the key of the pool that made it.</summary>
public sealed class Resource(string key, AsBuilt asBuilt) : Behaviour
{
    public string Key => key;

    /// <summary>Set only while the instance waits in its pool.</summary>
    public Action<Resource>? OnDestroyCallback { get; set; }

    public AsBuilt AsBuilt => asBuilt;

    protected override void OnDestroyed() => OnDestroyCallback?.Invoke(this);
}
