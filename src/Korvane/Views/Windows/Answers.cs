namespace Korvane.Views;

/// <summary>Callbacks for a window's requests. All leave a failure to the common error handling.</summary>
public static class Answers
{
    public static ResultCallback OnSuccess(Action<INetworkResponse> succeeded) => response =>
    {
        if (response.Error == ErrorType.Ok)
            succeeded(response);
        return NetworkRequestErrorProcessingTypes.ErrorMissed;
    };

    /// <summary>Shows the loader now, and hides it at the answer, whatever that is.</summary>
    public static ResultCallback BlockUntilAnswer(Action<INetworkResponse> succeeded)
    {
        LoaderRequest.Show();
        return response =>
        {
            LoaderRequest.Hide();
            return OnSuccess(succeeded)(response);
        };
    }
}
