namespace Korvane.Services.UserData;

public sealed class UserTasksService : Service<UserTasksService>
{
    public (bool Found, int Seconds) GetTimeToLastTaskUnlock() => (false, 0);
}
