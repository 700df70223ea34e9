/*
 * Plays the tutorial through the screen and checks that interruptions, odd clicks and slow frames
 * still lead to a proper account. A game starts in a given act, follows the tutorial to a step,
 * meets its disturbance there and is played to the end, where AssertGraduated compares client and
 * server. Each act has an enum of its own nested in Acts, so a step travels as a plain Enum and
 * TestGame.ActOf tells its act. TestLength decides how many steps and seeds are run.
 */
using Korvane.Meta.Windows.Rewards;
using Korvane.Meta.Windows.Tasks;
using Korvane.Tests.Content;

namespace Korvane.Tests.Tutorials;

public sealed class TutorialPlayTests
{
    /// <summary>One for each thing that the server may have done, or been told, before the player quits.</summary>
    private static readonly Enum[] SampleSteps =
    [
        Acts.FirstFlight.SecondDialogue, Acts.FirstFlight.CloseResultWindow, Acts.UnlockHelicopter.FinishActRequest,
        Acts.SecondFlight.BattleResult, Acts.UnlockHelicopterAbility.UnlockAbility, Acts.CompleteTask.CollectChest,
        Acts.BuildTower.ConfirmTower, Acts.BuildTower.SecondDialogue, Acts.EnterName.FinishTutorial,
    ];

    /// <summary>
    /// A step is passed as its act and its number, since the acts' enums have no type in common but
    /// Enum. The number alone would not do, as each act counts its own steps.
    /// </summary>
    public static TheoryData<TutorialAct, int> QuittingSteps
    {
        get
        {
            var steps = TestLength.IsLong ? EveryStep : SampleSteps;
            var data = new TheoryData<TutorialAct, int>();
            foreach (var step in steps)
                data.Add(TestGame.ActOf(step), Convert.ToInt32(step));
            return data;
        }
    }

    /// <summary>
    /// Seeds 1 and 2 in a usual run, 1 to 40 in a long one.
    /// </summary>
    public static TheoryData<int> Seeds => [.. Enumerable.Range(1, TestLength.Of(usually: 2, whenLong: 40))];

    /// <summary>
    /// Found by reflection, so an enum that is added to Acts is covered without a change here. None
    /// and Count are no steps that a player could reach.
    /// </summary>
    private static IEnumerable<Enum> EveryStep =>
        from act in typeof(Acts).GetNestedTypes()
        from step in Enum.GetValues(act).Cast<Enum>()
        where $"{step}" is not ("None" or "Count")
        select step;

    [Fact]
    public void In_a_tall_window_a_new_player_follows_the_arrows_to_a_named_account_and_then_wins_a_raid()
    {
        List<string> dialogues = [];
        using var game = TestGame.InTutorial(options: new() { ScreenSize = (640, 1080) });

        // The condition is asked again and again on the way, and is used here to look at each
        // dialogue. The next button is active only when a speech is fully typed, so the labels are
        // checked at their full length.
        game.FollowTutorialUntil(() =>
        {
            if (game.Window is DialogueWindow { Layout.NextButton.Active: true })
            {
                Assert.Empty(game.ClippedLabels);
                dialogues.Add(TutorialService.Instance.GetDialogue()?.Id ?? "");
            }

            return game.IsAtOrdinaryBase;
        });

        // Each dialogue in the content must have been seen, and no other. Distinct is needed
        // because one window is noted many times while it is open.
        Assert.Equal(DataReferences.At("dialogues/id").Order(), dialogues.Distinct().Order());
        AssertGraduated(game);

        game.AttackByTaps("wasp");
        game.FlySortie();
        Assert.True(game.RaidResult?.IsWin);
        game.LeaveResults();
    }

    [Theory]
    [InlineData(TutorialAct.FirstFlight)]
    [InlineData(TutorialAct.SecondFlight)]
    public void A_first_victory_shows_the_same_experience_on_its_card_and_in_its_summary(TutorialAct act)
    {
        using var game = TestGame.InTutorial(act);
        game.FollowTutorialUntil(() => game.All<RewardLayout>().Exists(card => card.Title.Text == "Experience"));
        // Read while the card is up, since the next call moves on to the summary.
        var gain = game.Find<RewardLayout>().CountText.Text;

        game.SkipToAllRewards();

        Assert.Equal(gain, game.Find<HelicopterNormalItemLayout>().Unselected.ExperienceAchievedValue?.Text);
    }

    [Theory]
    [MemberData(nameof(QuittingSteps))]
    public void Quitting_at_a_step_and_starting_again_leads_on_to_the_end(TutorialAct act, int step)
    {
        using var game = TestGame.InTutorial(act);
        // Turns the act and the number back into the step that they came from.
        game.FollowTutorialTo(EveryStep.First(other => TestGame.ActOf(other) == act && Convert.ToInt32(other) == step));

        game.Relaunch();
        game.FinishTutorial();

        AssertGraduated(game);
    }

    /// <summary>
    /// The second value is the step at which the act begins again. For the first flight that is the
    /// battle, so the dialogue before it is not repeated.
    /// </summary>
    [Theory]
    [InlineData(Acts.FirstFlight.SecondDialogue, Acts.FirstFlight.Battle)]
    [InlineData(Acts.FirstFlight.SecondFlyAndAttack, Acts.FirstFlight.Battle)]
    [InlineData(Acts.SecondFlight.AttackVideo, Acts.SecondFlight.Dialogue)]
    [InlineData(Acts.ThirdFlight.FlyAndAttack, Acts.ThirdFlight.Dialogue)]
    [InlineData(Acts.ThirdFlight.ThirdDialogue, Acts.ThirdFlight.Dialogue)]
    public void A_time_out_starts_the_act_again_whatever_is_open(Enum step, Enum start)
    {
        var act = TestGame.ActOf(step);
        using var game = TestGame.InTutorial(act);
        game.FollowTutorialTo(step);

        game.Skip(TimeSpan.FromMinutes(10));
        game.Tap<ConfirmLayout>(dialog => dialog.ConfirmButton);
        // Waits for the loader to appear before waiting for it to go. The second wait alone would
        // be over at once, before the restart had begun.
        game.WaitUntil(() => game.Ui.LoaderScene.Owner.Active);
        game.WaitUntil(() => !game.Ui.LoaderScene.Owner.Active);

        Assert.Equal(start, game.TutorialStep);
        Assert.False(game.Ui.TutorialHand.Active);
        // Reaching a later act shows that the restarted one can be played through, not just that
        // it was opened.
        game.FollowTutorialUntil(() => TutorialService.Instance.TutorialAct > act);
    }

    [Theory]
    [InlineData(Acts.ThirdFlight.SecondDialogue)]
    [InlineData(Acts.ThirdFlight.ThirdDialogue)]
    public void Nothing_of_a_dialogue_covers_the_controls_that_it_explains(Enum step)
    {
        using var game = TestGame.InTutorial(TutorialAct.ThirdFlight);
        game.FollowTutorialTo(step);
        game.Wait(1);

        var (dialogue, hud) = (game.Find<DialogueLayout>(), game.BattleHud.Layout);
        SceneObject[] parts = [dialogue.LeftCharacter.Avatar, dialogue.RightCharacter.Avatar, dialogue.Phrase.Owner.Parent!];
        // Parts that are hidden cover nothing and are left out. The phrase is judged by its
        // parent, the area around the text.
        Assert.All(parts.Where(part => part.IsActiveInHierarchy).Cast<UiObject>(), part =>
        {
            Assert.False(part.ScreenRect.Overlaps(hud.Abilities[0].Button.Element.ScreenRect));
            Assert.False(part.ScreenRect.Overlaps(((UiObject)hud.EnergyContainer).ScreenRect));
        });
    }

    [Fact]
    public void The_chest_looks_shut_while_the_tutorial_shows_the_first_task()
    {
        using var game = TestGame.InTutorial(TutorialAct.TaskOpen);
        game.FollowTutorialTo(Acts.TaskOpen.CloseTaskWindow);

        Assert.Equal(ControlState.Disabled, game.Find<TasksLayout>().CollectButton.State);
    }

    [Fact]
    public void The_tasks_window_can_be_closed_by_a_player_who_was_quicker_than_the_flying_reputation()
    {
        using var game = TestGame.InTutorial(TutorialAct.CompleteTask);
        // The player clicks without any pause, which is how the chest gets closed before the
        // reputation has landed.
        game.Recruit.Pace = 0;
        game.FollowTutorialTo(Acts.CompleteTask.CloseChestWindow);

        game.Tap<BonusCaseLayout>(chest => chest.ContinueButton);
        game.Wait(5);

        Assert.True(game.CanTap(game.Find<TasksLayout>().BackButton));
    }

    [Fact]
    public void Coming_back_from_a_pause_just_as_the_tutorial_ends_leaves_no_loader_up()
    {
        using var game = TestGame.InTutorial(TutorialAct.EnterName);
        game.FollowTutorialUntil(() => !TutorialService.Instance.IsTutorial);

        // The pause falls just after the tutorial has ended and before its last request is done
        // with. Holding back answers to /sync for a second makes the return from the pause overlap
        // with that end.
        game.Runtime.SetPaused(true);
        game.Runtime.SetPaused(false);
        using (HttpTraffic.Hold(exchange => exchange.Url.EndsWith("/sync")))
            game.Wait(1);
        game.FinishTutorial();

        Assert.False(game.Ui.RequestLoader.Active);
    }

    // A long frame must not carry the helicopter past a waypoint that belongs to a later step.
    [Theory]
    [InlineData(4)]
    [InlineData(60)]
    public void The_flights_keep_in_step_at_any_frame_rate(int frameRate)
    {
        using var game = TestGame.InTutorial(options: new() { FrameRate = frameRate });

        game.FinishTutorial();

        AssertGraduated(game);
    }

    [Fact]
    public void A_player_who_sits_still_until_the_hull_is_gone_can_still_win()
    {
        using var game = TestGame.InTutorial();
        game.FollowTutorialTo(Acts.FirstFlight.WaitForBlockAnnihilation);

        // Leaves one point of hull, so the next hit is enough. The wait then needs the helicopter
        // to be there still: without it the comparison with null is false.
        game.Helicopter?.ReplaceStructureCurrent(1);
        game.WaitUntil(() => game.Helicopter?.structureCurrent.Value <= 0);
        game.FollowTutorialTo(Acts.FirstFlight.CloseResultWindow);

        Assert.True(game.RaidResult?.IsWin);
    }

    /// <summary>
    /// The seed picks the act as well as the clicks: 1 starts in the first act, 2 one act later and
    /// 6 three acts later. The same seed draws the same numbers again, which helps to repeat a
    /// failure.
    /// </summary>
    [Theory]
    [MemberData(nameof(Seeds))]
    public void Clicking_twice_and_clicking_anything_else_does_no_harm(int seed)
    {
        // Every other run begins with a launch in a later act.
        using var game = TestGame.InTutorial(TutorialAct.FirstFlight + (seed % 2 == 0 ? seed / 2 % 10 : 0));
        var dice = new Random(seed);
        Key[] keys = [Key.Escape, Key.Enter, Key.Q];
        game.Recruit.Pace = 0;

        // Runs until the tutorial has no step left. The limit of 1,200 seconds of game time turns
        // a tutorial that is stuck into a failure that names the step.
        for (var deadline = Frame.Time + 1200; game.TutorialStep is { } step;)
        {
            Assert.True(Frame.Time < deadline, $"Stuck at {TestGame.ActOf(step)}.{step}");
            game.Wait(dice.Next(4) == 0 ? 3 : 0);
            // Asked for before the stray clicks and used after them, so the right place is clicked
            // even if something has changed meanwhile.
            var wanted = game.Recruit.NextClick();
            // OrderBy takes in all the buttons before the first click, so clicks that open or
            // close things do not disturb the loop. In flight none are clicked.
            foreach (var button in game.All<Button>().OrderBy(_ => dice.Next()).Take(game.Helicopter is null ? 12 : 0))
                Click(button.Element.ScreenRect.Center);
            Click(Screen.Size * new Vector2(dice.NextSingle(), dice.NextSingle()));
            game.PressKey(keys[dice.Next(keys.Length)]);
            Click(wanted);
            Click(wanted);

            // Stray clicks may leave no window open but the tutorial's own.
            Assert.True(game.Window?.GetType().Name.Contains("Tutorial") ?? true, $"{game.Window} was opened at {step}.");
            // Lets the tutorial be followed for a moment, longer in flight, as otherwise the stray
            // clicks might keep it from getting anywhere.
            var until = Frame.Time + (game.Helicopter is null ? 0.1f : 2);
            game.FollowTutorialUntil(() => Frame.Time > until || game.TutorialStep is null);
        }

        game.FinishTutorial();
        AssertGraduated(game);

        void Click(Vector2? point)
        {
            // Any click may end the tutorial, and the rest of the round must then not touch the
            // base.
            if (point is not null && game.TutorialStep is not null)
                game.Tap(point.Value);
        }
    }

    // A launch shows the base anew, without what the earlier acts had hidden and switched off.
    [Theory]
    [InlineData(TutorialAct.SecondFlight)]
    [InlineData(TutorialAct.UnlockHelicopterAbility)]
    [InlineData(TutorialAct.CompleteTask)]
    [InlineData(TutorialAct.BuildTower)]
    public void After_a_launch_only_the_marked_button_of_the_HUD_answers(TutorialAct act)
    {
        using var game = TestGame.InTutorial(act);
        game.FollowTutorialUntil(() => game.Ui.TutorialArrow.Active);
        game.Wait(5);
        var step = game.TutorialStep;
        // The button that the arrow means, found by asking what a press at the player's next click
        // would hit. It is left out below, as it is meant to answer.
        var marked = UiPointer.PressTargetAt(game.Recruit.NextClick().GetValueOrDefault());

        // CanTap is asked just before each tap, so a button that an earlier tap has covered is
        // passed over.
        foreach (var button in game.All<Button>().Where(button => button.Owner != marked && game.CanTap(button)))
        {
            game.Tap(button);
            Assert.Equal((step, null), (game.TutorialStep, game.Window));
        }
    }

    [Fact]
    public void A_player_who_is_away_for_an_hour_at_each_step_in_the_base_can_go_on()
    {
        using var game = TestGame.InTutorial(TutorialAct.UnlockHelicopter);

        while (game.TutorialStep is { } step)
        {
            game.Wait(1);
            // The arrow marks the steps that wait for a click in the base. Only there does the
            // hour pass, so flights are played without a break.
            if (game.Ui.TutorialArrow.Active)
            {
                game.Skip(TimeSpan.FromHours(1));
                game.Wait(5);
            }

            // Equals compares the values. Steps are boxed as Enum, so != would compare the objects
            // and could be true at once.
            game.FollowTutorialUntil(() => !step.Equals(game.TutorialStep));
        }

        game.FinishTutorial();
        AssertGraduated(game);
    }

    [Fact]
    public void The_cheat_jump_gives_an_account_that_can_be_played_on()
    {
        // Starts from a rich account, yet AssertGraduated expects level 2 and a single tower, so
        // the jump has to replace what the player had.
        using var game = TestGame.AtBase(player => player.MakeRich());

        var jump = game.OpenCheats().TutorialAct;
        game.Choose(jump.ActDropdown, nameof(TutorialAct.TaskOpen));
        game.Tap(jump.SendButton);
        game.WaitForWindow<DialogueWindow>();

        Assert.Equal(Acts.TaskOpen.Dialogue, game.TutorialStep);
        game.FinishTutorial();
        AssertGraduated(game);
    }

    /// <summary>
    /// The state that the tutorial leaves, whichever way it was reached. Name, level, towers and
    /// helicopters are read from the server, and the client's coins must agree with the server's
    /// wallet. No window, arrow or hand may be left on the screen.
    /// </summary>
    private static void AssertGraduated(TestGame game)
    {
        var player = game.OnServer;
        Assert.Equal((Recruit.Name, 2, 1), (player.Account.Name, player.Level, player.Account.Towers.Count));
        Assert.Equal(["kestrel_1", "wasp_2"], player.Account.Helicopters.Select(helicopter => helicopter.RecordId));
        Assert.Equal(player.Wallet[StaticItems.CurrencySoft], game.Coins);
        Assert.Equal((null, false, false), (game.Window, game.Ui.TutorialArrow.Active, game.Ui.TutorialHand.Active));
    }
}
