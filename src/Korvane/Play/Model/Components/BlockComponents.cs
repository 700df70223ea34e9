namespace Korvane.Play.Model;

/// <summary>The route has switched the block on, so its enemies fight.</summary>
public sealed class BlockActiveComponent : IComponent
{
    public bool Activate;
}

/// <summary>A tower or a building still stands on the block.</summary>
public sealed class BlockAliveComponent : IComponent;

public sealed class BlockComponent : IComponent
{
    [UniqueKey]
    public int Id;
}
