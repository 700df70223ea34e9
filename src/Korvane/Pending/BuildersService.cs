/*
 * Builder service whose Update ignores the time step it is given.
 */
namespace Korvane.Services.UserData;

public sealed class BuildersService : Service<BuildersService>
{
    public void Update(float dt) { }
}
