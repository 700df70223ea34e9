namespace Korvane.Play.Battles;

internal static class BattleErrors
{
    /// <summary>Stops a battle that cannot go on. The overlay's buttons restart the game.</summary>
    public static void Show(string reason)
    {
        Log.Error(reason);
        GameApplication.ShowError(LocalizationService.StringWithKey("battle_fault_title"), reason);
    }
}
