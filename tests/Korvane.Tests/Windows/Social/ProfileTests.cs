/*
 * Checks the name, avatar and profile windows of a rich account against the server's account and
 * the requests that were sent. The tests open windows directly through WindowsService instead of
 * tapping their way there. CountSent shows that a refused name or an unchanged avatar sends
 * nothing, while Game.OnServer shows what a successful change stored. One test holds back a
 * profile's answer to see whether it spills into the next window.
 */
using Korvane.Meta.Windows.Profile;

namespace Korvane.Tests.Windows;

public sealed class ProfileTests() : SocialTest(player => player.MakeRich())
{
    [Fact]
    public void A_name_keeps_only_allowed_characters_and_needs_three_of_them()
    {
        var window = Windows.ShowWindow<EnterNameWindow>(WindowShowType.Default).Layout;
        Assert.False(window.OkButton.Interactable);
        // A validator that returns the null character drops the typed one.
        Assert.Equal('\0', window.InputName.Validator?.Invoke("", 0, '\n'));

        // The space, the exclamation mark and the line break are dropped. That leaves "Ab", one
        // character short of the three needed, so OK brings a warning.
        Game.Retype(window.InputName, "A b!\n");
        Game.Tap(window.OkButton);
        Assert.IsType<WarningWindow>(Game.Window);
        Assert.Equal(0, CountSent("/profile"));

        Game.WaitForWindow<EnterNameWindow>();
        Game.Retype(window.InputName, "Ёж <7>");
        // The tap lands in the corner of the screen, and what is typed afterwards must still reach
        // the field. "Ёж7" from before and "_x-" from the next text make up the name.
        Game.Tap(new Vector2(1, 1));
        Game.Type("_龍عกx-");
        Game.PressKey(Key.Enter);
        Game.WaitForAnswers();
        Assert.Equal("Ёж7_x-", Game.OnServer.Account.Name);
        Assert.Null(Game.Window);
    }

    [Fact]
    public void The_tutorials_name_window_takes_no_name_out_of_its_step()
    {
        var window = Windows.ShowWindow<EnterNameTutorialWindow>(WindowShowType.Default).Layout;

        Game.Retype(window.InputName, "Skylark");

        // Skylark is long enough and has only allowed letters, so the name itself is not what
        // blocks the button.
        Assert.False(Game.CanTap(window.OkButton));
    }

    [Fact]
    public void The_avatar_is_changed_from_the_own_profile_and_only_a_change_is_sent()
    {
        var profile = Windows.ShowWindow<UserProfileWindow>(WindowShowType.Default).Layout;
        Assert.Equal((Game.OnServer.Account.Name, "15"), (profile.Nick.Text, profile.Level.Text));
        Game.Tap(profile.AvatarLayout.EditButton);
        Game.Tap<ChangeAvatarLayout>(choice => choice.OkButton);
        Assert.Equal(0, CountSent("/profile"));

        Game.Tap(profile.AvatarLayout.EditButton);
        var avatars = Game.All<AvatarLayout>();
        Assert.DoesNotContain(avatars, avatar => avatar.Avatar.Sprite == FaceOf(AvatarService.BotKey));
        Game.Tap(avatars[^1].ActionButton);
        Assert.Equal([avatars[^1]], avatars.Where(avatar => avatar.ChosenObject.Active));
        Game.Tap<ChangeAvatarLayout>(choice => choice.OkButton);
        Game.WaitForWindow<UserProfileWindow>();
        Assert.Equal("daredevil", Game.OnServer.Account.AvatarId);
        Assert.Same(FaceOf("daredevil"), profile.AvatarLayout.Avatar.Sprite);

        Game.Tap(profile.AvatarLayout.EditButton);
        // The chosen avatar is the last one offered, so the reopened chooser must show it where a
        // tap can reach it.
        Assert.True(Game.CanTap(Game.All<AvatarLayout>().Single(avatar => avatar.ChosenObject.Active).ActionButton));
    }

    [Fact]
    public void A_rivals_profile_loads_and_the_two_profiles_leave_nothing_to_each_other()
    {
        var rival = Game.OnServer.League.Season.Rivals[0].Profile;
        // The held answer keeps the rival's window in its loading state until it is closed. The
        // answer is let go just before the player's own profile opens, which must not take the
        // rival's data from it.
        using (HttpTraffic.Hold(exchange => exchange.Url.EndsWith("/profile")))
        {
            var loading = Windows.ShowWindow<PublicProfileWindow>(WindowShowType.Default, rival.Id).Layout;
            Assert.True(loading is { LoadingState.Active: true, Content.Active: false });
            Game.Tap(loading.CloseButton);
        }

        var own = Windows.ShowWindow<UserProfileWindow>(WindowShowType.Default).Layout;
        Game.WaitForAnswers();
        Assert.True(own.Content.Active && own.Nick.Text == Game.OnServer.Account.Name);
        Game.Tap(own.CloseBack);

        var shown = Windows.ShowWindow<PublicProfileWindow>(WindowShowType.Default, rival.Id).Layout;
        Game.WaitForAnswers();
        Assert.Equal(
            (rival.Name, $"{rival.Level}", $"{rival.Defence}"),
            (shown.Nick.Text, shown.Level.Text, shown.DefencePower.Text));
        Assert.Same(FaceOf(rival.AvatarId), shown.AvatarLayout.Avatar.Sprite);
        // The own profile was open in between, and its edit button must not carry over to a
        // rival's.
        Assert.True(shown is { LoadingState.Active: false, AvatarLayout.EditButton.Owner.Active: false });
    }

    /// <summary>
    /// The tests compare sprites by reference, so this has to give the same instance that the
    /// layouts show.
    /// </summary>
    private static Sprite FaceOf(string avatarId) => ResourceManager.Sprites[$"UITextures/Avatars/{avatarId}"];
}
