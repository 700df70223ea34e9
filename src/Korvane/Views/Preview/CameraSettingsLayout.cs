namespace Korvane.Views;

/// <summary>How one kind of window poses and films a model, of whatever kind. Angles are in degrees.</summary>
public sealed class CameraSettingsLayout : Behaviour
{
    /// <summary>One of <see cref="PreviewActions"/>.</summary>
    public string Action { get; set; } = "";

    /// <summary>Settings that are not marked as filled in are ignored.</summary>
    public bool Init { get; init; }

    public Vector3 HelicopterLocalRotation { get; init; }
    public Vector3 HelicopterLocalPosition { get; init; }
    public Vector3 CameraLocalPosition { get; init; }
    public Vector3 CameraLocalRotation { get; init; }
    public float FoV { get; init; }
}

/// <summary>The kinds of window that show a model.</summary>
public static class PreviewActions
{
    public const string Hangar = "Hangar";
    public const string UnlockedNewHelicopter = "UnlockedNewHelicopter";
    public const string Prebattle = "Prebattle";
    public const string BonusCase = "BonusCase";
    public const string Tasks = "Tasks";
    public const string Leagues = "Leagues";
    public const string TowerInfo = "TowerInfo";
    public const string UnlockedNewTower = "UnlockedNewTower";
    public const string Results = "Results";
    public const string Rewards = "Rewards";
    public const string SpecialOfferHelicopter = "SpecialOfferHelicopter";
}
