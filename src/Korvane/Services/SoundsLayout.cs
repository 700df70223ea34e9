namespace Korvane.Services;

/// <summary>The mixer, and the names of the sounds that the game's code plays. An empty name is silent.</summary>
public sealed class SoundsLayout : Behaviour
{
    public Mixer AudioMixer { get; init; } = Mixer.Main;

    public string SelectHelicopter { get; init; } = "";
    public string SelectHelicopterAbility { get; init; } = "";
    public string LevelUpHelicopter { get; init; } = "";
    public string HelicopterTargetAcquared { get; init; } = "";
    public string SwapCarousel { get; init; } = "";
    public string FoundOpponent { get; init; } = "";

    public string StartSlotUnlocking { get; init; } = "";
    public string FinishSlotUnlocking { get; init; } = "";
    public string StartBlockUnlocking { get; init; } = "";
    public string FinishBlockUnlocking { get; init; } = "";
    public string NewRoad { get; init; } = "";
    public string BuildingClick { get; init; } = "";
    public string GeneratorCollect { get; init; } = "";
    public string WarningSound { get; init; } = "";

    public string SelectCreatePanelTower { get; init; } = "";
    public string StartTowerConstruction { get; init; } = "";
    public string FinishTowerConstruction { get; init; } = "";
    public string TowerClick { get; init; } = "";
    public string TowerMoveToStash { get; init; } = "";

    public string NewItemTask { get; init; } = "";
    public string CompleteItemTask { get; init; } = "";
    public string CollectSoftSound { get; init; } = "";
    public string CollectTaskSound { get; init; } = "";
    public string CollectExpSound { get; init; } = "";

    protected override void OnCreated() => Owner.SurviveSceneChanges();
}
