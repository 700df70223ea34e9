/*
 * Fills one account's card from its profile: the avatar, found under the folder path plus the
 * avatar id, and the name, level and defence as text.
 */
namespace Korvane.Views;

public sealed class HaveTwoAccountsUserInfoLayout : Behaviour
{
    public const string AvatarFolder = "Icons/Players/PlayersAvatars_140x140/";

    public required Image icon { get; init; }
    public required Label nickname { get; init; }
    public required Label level { get; init; }
    public required Label defence { get; init; }

    public void SetUserInfo(JsonObject? profile)
    {
        var avatarPath = AvatarFolder + profile.GetValue<string>("avatar_id");
        ResourceManager.Load(avatarPath);
        // When the table has no sprite under that path even after the load, the icon keeps its
        // present picture.
        if (ResourceManager.Sprites.TryGetValue(avatarPath, out var avatar))
            icon.Sprite = avatar;

        nickname.Text = profile.GetValue<string>("name") ?? "";
        level.Text = profile.GetValue<int>("level").ToString();
        defence.Text = profile.GetValue<int>("defence_power").ToString();
    }
}
