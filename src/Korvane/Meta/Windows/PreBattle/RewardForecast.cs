namespace Korvane.Meta.Windows.PreBattle;

/// <summary>What a win should bring. The server works it out the same way, so precision and order of operations matter.</summary>
public readonly record struct RewardForecast(int Soft, int Experience)
{
    /// <param name="power">A helicopter weaker than the player's level asks for earns a share in proportion.</param>
    public static RewardForecast Of(DifficultyParameters? difficulty, int level, int power, float factor)
    {
        var rules = StaticDataService.Instance.StaticParametersService;
        var basePower = rules.BaseTargetHelicopterPower;
        var targetPower = basePower + basePower * (rules.TargetHelicopterPowerPerLevelMult * (level - 1));
        var ratio = MathF.Min(1, power / targetPower);
        var coefficient = difficulty?.WinRewardCoefficient ?? 0;

        return new(
            Scale(rules.BaseSoftCurrencyRewardForWin, rules.SoftCurrencyLevelMultiplier),
            Scale(rules.BaseHelicopterExperienceRewardForWin, rules.HelicopterExperienceLevelMultiplier));

        int Scale(int amount, float perLevel) =>
            Maths.FloorToInt(coefficient * ((perLevel * (level - 1) * amount + amount) * ratio) * factor);
    }
}
