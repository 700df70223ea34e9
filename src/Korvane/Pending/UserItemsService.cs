/*
 * Answers null for every item id, so PlayBattle.Start reports a fuel supply of zero.
 */
namespace Korvane.Services.UserData;

public sealed class UserItemsService : Service<UserItemsService>
{
    public UserItem? ItemForType(string? itemId) => null;
}
