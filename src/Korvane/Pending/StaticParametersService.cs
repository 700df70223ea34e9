/*
 * Static parameters service whose FinishNowFreeBorder reads as zero on every call.
 */
namespace Korvane.Services.StaticData;

public sealed class StaticParametersService : Service<StaticParametersService>
{
    public int FinishNowFreeBorder => 0;
}
