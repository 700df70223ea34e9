namespace Korvane.Libs;

/// <summary>Marks an instance with the key of the pool that made it.</summary>
public sealed class Resource(string key) : Behaviour
{
    public string Key => key;

    /// <summary>Set only while the instance waits in its pool.</summary>
    public Action<Resource>? OnDestroyCallback { get; set; }

    protected override void OnDestroyed() => OnDestroyCallback?.Invoke(this);
}
