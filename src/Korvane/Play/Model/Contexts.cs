namespace Korvane.Play.Model;

/// <summary>The battle's world. It outlives a battle: the scene empties it, and the next battle fills it again.</summary>
public sealed partial class Contexts
{
    private static Contexts? _sharedInstance;

    static Contexts() => Runtime.OnReset(() => _sharedInstance = null);

    public Contexts() => InitializeEntityIndices();

    public static Contexts sharedInstance => _sharedInstance ??= new Contexts();

    public GameContext game { get; } = new();

    public InputContext input { get; } = new();

    public EntityContext[] allContexts => [game, input];

    public void Reset()
    {
        foreach (var context in allContexts)
            context.Reset();
    }

    private void InitializeEntityIndices() => AddGameIndices();
}
