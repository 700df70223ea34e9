namespace Korvane.Views;

public sealed class TargetSupportLayout : Behaviour
{
    public const string AimLayer = "CheckAimLayer";
    public const string AssistLayer = "CheckAssistLayer";

    /// <summary>On <see cref="AimLayer"/>. The cursor over it aims at once, and its centre is the unit's aim point.</summary>
    public required Collider AimCollider { get; init; }

    /// <summary>On <see cref="AssistLayer"/>, and larger: the cursor over it is pulled onto the unit.</summary>
    public required Collider AssistCollider { get; init; }
}
