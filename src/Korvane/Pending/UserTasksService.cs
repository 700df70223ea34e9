/*
 * Fetches the task slots from the server for a caller; TaskSlots is not filled by that request.
 */
namespace Korvane.Services.UserData;

public sealed class UserTasksService : Service<UserTasksService>
{
    public (bool Found, int Seconds) GetTimeToLastTaskUnlock() => (false, 0);

    public void Update(float dt) { }

    public OrderedDictionary<int, UserTaskSlotParameters> TaskSlots { get; } = [];

    /// <summary>
    /// Only an Ok response reaches the callback, so a caller that waits for it hears nothing after
    /// an error.
    /// </summary>
    public void UpdateTasks(Action<INetworkResponse>? callback) => NetworkService.Instance.GetTaskSlots(response =>
    {
        if (response.Error == ErrorType.Ok)
            callback?.Invoke(response);
        return NetworkRequestErrorProcessingTypes.ErrorMissed;
    });
}
