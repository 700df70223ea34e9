/*
 * Mail service whose Update ignores the time step it is given.
 */
namespace Korvane.Services.UserData;

public sealed class MailService : Service<MailService>
{
    public void Update(float dt) { }
}
