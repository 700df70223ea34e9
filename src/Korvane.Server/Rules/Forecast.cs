namespace Korvane.Server.Rules;

/// <summary>What a win brings. The game shows the same figures beforehand, so precision and order of operations matter.</summary>
internal static class Forecast
{
    /// <summary>The helicopter power that earns the full reward at a player level.</summary>
    public static float TargetPower(StaticParameters rules, int level) =>
        rules.BaseTargetHelicopterPower
        + rules.BaseTargetHelicopterPower * (rules.TargetHelicopterPowerPerLevelMult * (level - 1));

    public static Prize Of(StaticParameters rules, DifficultyRecord difficulty, int level, int power, float factor)
    {
        var ratio = Math.Min(1f, power / TargetPower(rules, level));
        return new(
            Scale(rules.BaseSoftCurrencyRewardForWin, rules.SoftCurrencyLevelMultiplier),
            Scale(rules.BaseHelicopterExperienceRewardForWin, rules.HelicopterExperienceLevelMultiplier));

        int Scale(int amount, float growth) =>
            (int)MathF.Floor(difficulty.WinRewardCoefficient * ((growth * (level - 1) * amount + amount) * ratio) * factor);
    }
}
