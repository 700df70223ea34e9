/*
 * Checks the difficulty carousel of the pre-battle window by swiping, tapping and closing it in
 * mid-swap. Every test gets its own game at the base, since xUnit creates the class anew for each
 * one and disposes of it afterwards. A swap takes time and its new index counts only once it is
 * over, so the tests either wait for it or look at the state during it on purpose.
 */
using Korvane.Meta.Windows.PreBattle;

namespace Korvane.Tests.Windows;

public sealed class CarouselTests : IDisposable
{
    private readonly TestGame _game = TestGame.AtBase();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Swipes_and_taps_at_the_ends_step_by_one_and_stop_at_the_last_choice()
    {
        var window = _game.OpenPreBattle();
        var (layout, carousel) = (window.Layout, window.Layout.DifficultySelectorLayout);
        var zone = carousel.SwapZone.Element.ScreenRect;
        // The offset of 0.4 of the width keeps both ends inside the zone, at 10% and 90%. The
        // carousel starts at 1, so a tap in the middle changes nothing. A drag over 80% still
        // moves one step, and one over 10% is too short to move at all.
        var (middle, end) = (zone.Center, new Vector2(zone.Size.X * 0.4f, 0));
        (Action Gesture, int Index, string Title)[] steps =
        [
            (() => _game.Tap(middle), 1, "Normal"),
            (() => _game.Tap(middle + end), 2, "Hard"),
            (() => _game.Tap(middle + end), 2, "Hard"),
            (() => _game.Drag(middle - end, middle + end, frames: 40), 1, "Normal"),
            (() => _game.Tap(middle - end), 0, "Easy"),
            (() => _game.Drag(middle, middle - end / 4), 0, "Easy"),
            (() => _game.Drag(middle, middle - end), 1, "Normal"),
        ];

        foreach (var (gesture, index, title) in steps)
        {
            gesture();
            _game.Wait(0.5f);
            Assert.Equal((index, title), (window.DifficultySelectorView.Index, carousel.Title[0].Text));
            Assert.Equal((index > 0, index < 2), (layout.PrevDifficultButton.IsUsable, layout.NextDifficultButton.IsUsable));
        }
    }

    [Fact]
    public void A_stored_choice_is_clamped_and_a_request_during_a_swap_is_ignored()
    {
        // Three choices exist, so the stored 9 is brought down to the last index, 2.
        Preferences.SetInt(PreBattleWindow.SelectedDifficultyKey, 9);
        var window = _game.OpenPreBattle();
        Assert.Equal(2, window.DifficultySelectorView.Index);
        var sounds = _game.Listen();

        _game.Tap(window.Layout.PrevDifficultButton);
        _game.TapAgainAtOnce();
        // The index is still 2 because the swap is running. Had the second tap counted, there
        // would be two sounds and the index would end at 0.
        Assert.Equal(2, window.DifficultySelectorView.Index);
        Assert.Single(sounds, SoundsService.SoundsLayout.SwapCarousel);

        _game.Wait(1);
        Assert.Equal((1, 1), (window.DifficultySelectorView.Index, Preferences.GetInt(PreBattleWindow.SelectedDifficultyKey)));
    }

    [Fact]
    public void Closing_in_the_middle_of_a_swap_leaves_the_places_at_rest_and_the_choice_as_it_was()
    {
        var window = _game.OpenPreBattle();
        var front = window.Layout.DifficultySelectorLayout.Front;
        var rest = (front.LocalPosition, front.LocalScale);

        _game.Tap(window.Layout.NextDifficultButton);
        Assert.NotEqual(rest, (front.LocalPosition, front.LocalScale));
        _game.Tap(window.Layout.BackButton);

        window = _game.OpenPreBattle();
        _game.Wait(1);
        Assert.Same(front, window.Layout.DifficultySelectorLayout.Front);
        // The interrupted step to 2 is dropped, and the reused front place must be back at the
        // position and scale it had before the swap.
        Assert.Equal((rest, 1), ((front.LocalPosition, front.LocalScale), window.DifficultySelectorView.Index));
    }
}
