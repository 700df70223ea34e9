namespace Korvane.Meta.Windows.Rewards;

public sealed class BonusCaseLayout : Behaviour
{
    /// <summary>Covers the screen while the chest opens; a tap cuts the opening short.</summary>
    public required Button OverButton { get; init; }

    /// <summary>Closes the window without waiting for the reveal.</summary>
    public required Button ContinueButton { get; init; }

    public required TargetImage ChestImage { get; init; }

    /// <summary>Tints a perk slot's chest that is out of reach.</summary>
    public required Color UnavailableColor { get; init; }

    public required RewardScreenLayout RewardScreenLayout { get; init; }
}
