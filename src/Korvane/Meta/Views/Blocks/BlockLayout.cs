namespace Korvane.Meta.Views;

/// <summary>Names the block that a tapped unlock object stands on.</summary>
public sealed class BlockLayout : Behaviour
{
    public int BlockId { get; set; }
}
