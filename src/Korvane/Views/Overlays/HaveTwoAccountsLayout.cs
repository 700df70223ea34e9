/*
 * Offers two accounts and reports the id of the one clicked. Show fills both cards from the
 * array's first two elements and keeps their ids with the callback. Either click goes through
 * Choose, which clears that state, hides the panel and then calls back. With fewer than two
 * accounts the other panel shows, and no callback is held.
 */
namespace Korvane.Views;

/// <summary>Lets the player choose when a sign-in leads to two accounts.</summary>
public sealed class HaveTwoAccountsLayout : Behaviour
{
    private string? _firstUserId;
    private string? _secondUserId;
    private Action<string?>? _callBack;

    public required SceneObject haveAccounts { get; init; }
    public required SceneObject dontHaveAccounts { get; init; }
    public required Button first { get; init; }
    public required Button second { get; init; }
    public required HaveTwoAccountsUserInfoLayout firstInfo { get; init; }
    public required HaveTwoAccountsUserInfoLayout secondInfo { get; init; }

    /// <param name="data">The accounts; with fewer than two there is nothing to choose.</param>
    /// <param name="callback">Receives the chosen account's user id.</param>
    public void Show(JsonArray? data, Action<string?>? callback)
    {
        Owner.Active = true;
        haveAccounts.Active = data is { Count: >= 2 };
        dontHaveAccounts.Active = !haveAccounts.Active;
        // Cleared before the early return, so a call without two accounts cannot leave an earlier
        // callback waiting.
        _callBack = null;
        if (data is not [var one, var other, ..])
            return;

        _callBack = callback;
        _firstUserId = Present(one, firstInfo);
        _secondUserId = Present(other, secondInfo);
    }

    protected override void OnCreated()
    {
        first.Clicked += OnFirstClick;
        second.Clicked += OnSecondClick;
    }

    protected override void OnDestroyed()
    {
        first.Clicked -= OnFirstClick;
        second.Clicked -= OnSecondClick;
        _callBack = null;
    }

    private static string? Present(JsonNode? element, HaveTwoAccountsUserInfoLayout info)
    {
        // An element that is not an object leaves its card as it was, and choosing it passes null
        // to the callback.
        if (element is not JsonObject account)
            return null;

        info.SetUserInfo(account.GetValue<JsonObject>("profile"));
        return account.GetValue<string>("user_id");
    }

    private void OnFirstClick() => Choose(_firstUserId);

    private void OnSecondClick() => Choose(_secondUserId);

    private void Choose(string? userId)
    {
        // The callback is taken out and runs last, so it may call Show again without its new state
        // being cleared here.
        var callback = _callBack;
        _callBack = null;
        _firstUserId = null;
        _secondUserId = null;
        Owner.Active = false;
        callback?.Invoke(userId);
    }
}
