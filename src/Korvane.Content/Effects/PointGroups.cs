namespace Korvane.Content.Effects;

/// <summary>The names of the groups of attachment points that models offer to effects.</summary>
public static class PointGroups
{
    /// <summary>The muzzles, with +Z out of the barrel.</summary>
    public const string Shoot = "shoot";

    public const string Hit = "hit";

    /// <summary>One point in the middle of the body, for status effects and abilities.</summary>
    public const string Center = "center";

    /// <summary>One point in the middle of the body, scaled so that a ball of radius 1 encloses it.</summary>
    public const string Shell = "shell";

    /// <summary>One point on the axis about which a window turns the model.</summary>
    public const string Axis = "axis";

    /// <summary>Where a damaged helicopter smokes.</summary>
    public const string Engine = "engine";

    /// <summary>Where a wreck smokes.</summary>
    public const string Ruin = "ruin";
}
