/*
 * Shows the attacker's name and switches the block on or off through its layout's object. It
 * subscribes to nothing, so Init, Update and Cleanup have no work.
 */
namespace Korvane.Meta.Windows.Inbox;

public sealed class MailProfileLayout : Behaviour
{
    public required Image Avatar { get; init; }
    public required Label Level { get; init; }
    public required Label Nick { get; init; }
    public required Button ProfileButton { get; init; }
}

/// <summary>The sender block of a message about a missed attack. No letter has one at present.</summary>
public sealed class MailProfileView(MailProfileLayout layout) : View
{
    /// <summary>
    /// Null until the first Show; Hide leaves the last id in place.
    /// </summary>
    public string? AttackerId { get; private set; }

    public override void Init() { }

    public override void Update(float dt) { }

    public override void Cleanup() { }

    public void Show(MissedAttackPayload payload)
    {
        layout.Owner.Active = true;
        AttackerId = payload.AttackerId;
        layout.Nick.Text = payload.AttackerName;
    }

    public void Hide() => layout.Owner.Active = false;
}
