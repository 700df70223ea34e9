namespace Korvane.Services.UserData;

public interface IUpgradable
{
    /// <summary>The step to the next level; none at the last one.</summary>
    UpgradingParameters? GetUpgradingParameters();
}
