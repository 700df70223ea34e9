namespace Korvane.Play.Battles;

public sealed class BattlesService : Service<BattlesService>
{
    /// <summary>A battle stays current after its end, until the next one begins.</summary>
    public IPlayBattle? CurrentBattle { get; set; }

    public bool Begin(IPlayBattle battle)
    {
        if (!battle.Begin())
            return false;

        CurrentBattle = battle;
        return true;
    }

    public void End(IPlayBattle? battle)
    {
        if (battle == CurrentBattle)
            CurrentBattle = null;
    }

    protected override void CleanupImpl() => CurrentBattle = null;
}
