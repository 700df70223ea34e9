using Korvane.Meta;
using Korvane.Meta.Windows.Profile;
using Korvane.Play;

namespace Korvane.Tests.Endurance;

/// <summary>
/// Does whatever a hand, a window manager or a clock can do to the game. It is drawn to the controls that it has tried
/// least, which takes it deep into the windows and into raids.
/// </summary>
internal sealed class Monkey
{
    private const int ActionsBetweenWaysHome = 250;
    private const int MoodLength = 100;
    private const int JournalLength = 40;

    /// <summary>After so many actions inside windows, an exit is as appealing as any other control.</summary>
    private const float AttentionSpan = 12;

    private static readonly (int Width, int Height)[] ScreenSizes =
        [(1280, 720), (1024, 768), (2560, 1080), (1920, 1200), (640, 360), (640, 1080)];

    private static readonly Key[] Keys = [Key.Q, Key.W, Key.E, .. Enum.GetValues<Key>().Where(key => key > Key.Z)];

    private static readonly string[] Words =
        ["Ace", "x", " ", "Ястреб_7", "<b>", "{0}", "../..", "\"\\", "🚁", new('W', 70)];

    /// <summary>A save keeps whole seconds only.</summary>
    private static readonly TimeSpan ClockTolerance = TimeSpan.FromSeconds(20);

    private static readonly int[] JumpSeconds = [2, 5, 10, 20, 40, 59, 120, 300, 900, 3_600, 30_000, 100_000];

    /// <summary>A mood makes a few habits much stronger, so that rare deeds also meet each other.</summary>
    private static readonly int[] MoodFactors = [1, 1, 1, 1, 1, 2, 10];

    private readonly TestGame _game;
    private readonly Random _random;
    private readonly (int Weight, Action Act)[] _habits;
    private readonly Dictionary<string, int> _tries = [];
    private readonly Queue<string> _journal = [];
    private readonly List<HttpExchange> _exchanges = [];
    private readonly Stack<TimeSpan> _stepsBack = [];
    private readonly DateTimeOffset _birthday;
    private (IDisposable Hold, int Until)? _heldAnswers;
    private Action[] _mood = [];
    private int _actions;
    private int _lastWithoutWindow;

    public Monkey(TestGame game, int seed)
    {
        (_game, _random) = (game, new(seed));
        _birthday = FindBirthday();
        _habits =
        [
            (400, TapControl), (60, DoubleTap), (30, TapWithTwoFingers), (30, PressAndLinger), (200, PlayTheScene),
            (70, TapBlindly), (60, Drag), (20, TurnWheel), (30, PressKey), (15, Type), (60, Wait),
            (25, HoldAnswers), (8, Resize), (6, Pause), (6, LookAway), (9, JumpClock), (3, Relaunch),
        ];
        HttpTraffic.Started += _exchanges.Add;

        // The game's way of saying that only missing coins can be bought on the spot.
        game.ExpectError("Unsupported item for this window");
    }

    /// <summary>The names of the windows and scenes that it has been in.</summary>
    public SortedSet<string> Seen { get; } = [];

    private static IScene? Scene => GameApplication.Instance.CurrentScene;

    private string Place => _game.Window?.GetType().Name ?? Scene?.GetType().Name ?? "nowhere";

    /// <summary>Fails, with its last deeds, on a logged error, a refused request or a screen that cannot be left.</summary>
    public void Play(int actions)
    {
        try
        {
            for (_actions = 1; _actions <= actions; _actions++)
            {
                Act();
                if (_actions % ActionsBetweenWaysHome == 0 || _actions == actions)
                    GoHome(forGood: _actions == actions);
                CheckAnswers();
            }
        }
        catch (Exception failure)
        {
            throw new PlayException($"{failure}\nAfter:\n{string.Join('\n', _journal)}");
        }
    }

    private void Act()
    {
        if (_heldAnswers?.Until <= _actions)
            ReleaseAnswers();

        if (_actions % MoodLength == 1)
            _mood = [.. _habits.SelectMany(habit => Enumerable.Repeat(habit.Act, habit.Weight * Pick(MoodFactors)))];

        Pick(_mood)();
        Seen.Add(Place);
        if (_game.Window is null)
            _lastWithoutWindow = _actions;
    }

    private void GoHome(bool forGood)
    {
        ReleaseAnswers();
        if (TutorialService.Instance.IsTutorial && !forGood)
        {
            Note("looks for the tutorial's next step");
            var step = _game.TutorialStep;
            FollowTutorialUntil(() => !Equals(step, _game.TutorialStep));
            return;
        }

        Note("looks for the way home");
        FollowTutorialUntil(() => !TutorialService.Instance.IsTutorial);
        PutClockRight();
        new WayHome(_game, Note).Walk();
        _game.AssertAgreesWithServer();
    }

    /// <summary>By then the account must have lived through all the time that has passed, and through no more.</summary>
    private void PutClockRight()
    {
        while (_stepsBack.TryPop(out var step))
        {
            Note($"puts the clock right by {step}");
            _game.Skip(step);
        }

        var error = _birthday - FindBirthday();
        if (error.Duration() > ClockTolerance)
            throw new PlayException($"The account's time is off by {error}.");
    }

    /// <summary>When the account was created, reckoned back from today by its age.</summary>
    private DateTimeOffset FindBirthday()
    {
        var player = _game.OnServer;
        return _game.Time.GetUtcNow() - TimeSpan.FromSeconds(player.Now - player.Account.CreatedAt);
    }

    private void FollowTutorialUntil(Func<bool> condition)
    {
        // The recruit only follows the arrow, so the monkey clears up what it has put in the arrow's way.
        if (_game.Window is HelicopterInfoWindow info)
            _game.Tap(info.Layout.CloseButton);
        foreach (var list in _game.All<ScrollView>())
            _game.TurnWheel(list.Element.ScreenRect.Center, notches: 20);

        // Nor would it think of changing a name that is refused.
        _game.FollowTutorialUntil(() => condition() || _game.Window is EnterNameWindow);
        _game.WaitForAnswers();
        if (_game.Window is EnterNameWindow { Layout: var form })
            _game.Retype(form.InputName, Recruit.Name);
        _game.FollowTutorialUntil(condition);
    }

    private void CheckAnswers()
    {
        if (_exchanges.Find(exchange => exchange.IsHttpError) is { } refused)
            throw new PlayException($"{refused.Method} {refused.Url} was answered with {refused.StatusCode}: {refused.Text}");
        if (GameApplication.HasShowErrorShow)
            throw new PlayException($"The game shows an error: {string.Join(" | ", _game.Texts.TakeLast(4))}");

        _exchanges.RemoveAll(exchange => exchange.IsDone);
    }

    private void TapControl() => _game.Tap(AimAtControl("taps"));

    private void DoubleTap()
    {
        var point = AimAtControl("double-taps");
        Input.PressMouse(point);
        Input.ReleaseMouse(point);
        _game.Step(_random.Next(2, 6));
        _game.Tap(point);
    }

    private void TapWithTwoFingers()
    {
        var (first, second) = (AimAtControl("puts a finger on"), AimAtControl("puts another on"));
        Input.BeginTouch(1, first);
        Input.BeginTouch(2, second);
        _game.Step();
        Input.EndTouch(1, first);
        _game.Step(_random.Next(3));
        Input.EndTouch(2, second);
        _game.Step(2);
    }

    private void PressAndLinger()
    {
        _game.Press(AimAtControl("holds"));
        Pick<Action>([Wait, Wait, PressKey, JumpClock, ReleaseAnswers])();
        _game.Release();
    }

    private void PlayTheScene()
    {
        if (TutorialService.Instance.IsTutorial && _game.Recruit.NextClick() is { } point)
            Obey(point);
        else if (_game.Window is null && Scene is PlayScene)
            Fly();
        else if (_game.Window is null && Scene is MetaScene)
            TapPlot();
        else
            TapControl();
    }

    private void Obey(Vector2 point)
    {
        Note("does as it is told");
        for (var taps = _random.Next(1, 3); taps > 0; taps--)
            _game.Tap(point);
    }

    private void Fly()
    {
        var patience = _random.NextSingle() * Pick([6, 6, 6, 100]);
        Note($"flies for {patience} s");
        var end = Frame.Time + patience;
        _game.FlyUntil(() => Frame.Time >= end || Memory.HasWon || _game.Window is not null);
        _game.Pilot.LetGo();
        _game.Step();
        if (Memory.HasWon && _random.Next(2) == 0)
        {
            Note("has won, and so it quits");
            _game.Wait(_random.NextSingle() * 5);
            Relaunch();
        }
    }

    /// <summary>Taps a slot or a block, or drags it into view.</summary>
    private void TapPlot()
    {
        var slots = _game.Base.SlotViews.Values.Where(view => view.UserBlock.State == UserBlockState.unlock);
        var blocks = _game.Base.BlockViews.Values.Where(view => view.UserBlock.State != UserBlockState.unlock).Take(2);
        List<ITiming> plots = [.. slots.Select(view => view.UserSlot), .. blocks.Select(view => view.UserBlock)];
        if (plots.Count == 0)
        {
            Wait();
            return;
        }

        var plot = Pick(plots);
        var (point, middle) = (_game.ScreenPointOf(plot.Position + Vector3.Up * 0.3f), Screen.Size / 2);
        Note($"goes for the plot at {plot.Position}");
        if (Screen.SafeArea.Contains(point))
            _game.Tap(point);
        else
            _game.Drag(middle, middle - (point - middle).Normalized * Screen.Height / 3, frames: 4);
    }

    private void TapBlindly()
    {
        var point = AnyPoint();
        Note($"taps {point}, on {UiPointer.PressTargetAt(point)?.Find<PointerTarget>()?.Role ?? "no control"}");
        _game.Tap(point);
    }

    private void Drag()
    {
        // The pointer may leave the window while the button is down.
        var (from, to) = (AnyPoint(), AnyPoint() * 1.4f - Screen.Size * 0.2f);
        Note($"drags from {from} to {to}");
        _game.Drag(from, to, _random.Next(1, 12));
    }

    private void TurnWheel()
    {
        Note("turns the wheel");
        Input.MoveMouse(AnyPoint());
        Input.TurnWheel(_random.Next(-8, 9));
        _game.Step(_random.Next(1, 8));
    }

    private void PressKey()
    {
        var key = Pick(Keys);
        Note($"presses {key}");
        Input.PressKey(key);
        _game.Step(_random.Next(15));
        Input.ReleaseKey(key);
        _game.Step();
    }

    private void Type()
    {
        var word = Pick(Words);
        Note($"types {word}");
        _game.Type(word);
    }

    private void Wait()
    {
        Note("waits");
        _game.Wait(_random.NextSingle() * 2);
    }

    private void HoldAnswers()
    {
        ReleaseAnswers();
        Note("holds the answers back");
        _heldAnswers = (HttpTraffic.Hold(_ => true), _actions + _random.Next(3, 12));
    }

    private void ReleaseAnswers()
    {
        if (_heldAnswers is not { Hold: var hold })
            return;

        Note("lets the answers through");
        hold.Dispose();
        _heldAnswers = null;
    }

    private void Resize()
    {
        var (width, height) = Pick(ScreenSizes);
        Note($"resizes to {width}x{height}");
        Screen.Resize(width, height);
        _game.Step();
    }

    private void Pause()
    {
        var jump = AnyJump();
        Note($"pauses while the clock moves by {jump}");
        _game.Runtime.SetFocus(false);
        _game.Runtime.SetPaused(true);
        _game.MoveClock(jump);
        _game.Runtime.SetPaused(false);
        _game.Runtime.SetFocus(true);
        _game.Step();
    }

    private void LookAway()
    {
        _game.Press(AimAtControl("loses the focus over"));
        _game.Runtime.SetFocus(false);
        _game.Step(_random.Next(1, 30));
        _game.Runtime.SetFocus(true);
        _game.Release();
    }

    private void JumpClock()
    {
        var jump = AnyJump();
        Note($"moves the clock by {jump}");
        _game.Skip(jump);
    }

    private void Relaunch()
    {
        var jump = _random.Next(2) == 0 ? AnyJump() : TimeSpan.Zero;

        // A kill would forget whether a clock went wrong once or twice.
        var isKilled = _stepsBack.Count == 0 && _random.Next(2) == 0;

        // What has no answer yet has not been said, and a wrong clock moves every timer.
        var memory = HttpTraffic.IsBusy || _stepsBack.Count > 0 || jump != TimeSpan.Zero ? null : new Memory(_game);
        Note($"{(isKilled ? "kills the game" : "quits")}, moves the clock by {jump} and starts again");
        _heldAnswers = null;
        _game.Relaunch(jump, isKilled);
        memory?.Check();
        (_game.Pilot, _game.Recruit) = (new(), new(_game));
        HttpTraffic.Started += _exchanges.Add;
    }

    /// <summary>A point on a control that takes the pointer, or any point while there is none.</summary>
    private Vector2 AimAtControl(string deed)
    {
        // Sorting by these keys draws lots in proportion to the appeal, so only the winners need a hit test.
        var drawn = _game.All<PointerTarget>()
            .GroupBy(control => control.Role)
            .OrderBy(alike => -Math.Log(_random.NextDouble()) / AppealOf(alike.First()))
            .SelectMany(alike => alike.OrderBy(_ => _random.Next()));
        foreach (var control in drawn)
        {
            if (TestGame.PointOn(control) is not { } point)
                continue;

            Note($"{deed} {control.Role}");
            _tries[control.Role] = _tries.GetValueOrDefault(control.Role) + 1;
            return point;
        }

        Note($"{deed} nothing");
        return AnyPoint();
    }

    private double AppealOf(PointerTarget control)
    {
        var boredom = (_actions - _lastWithoutWindow + 1) / AttentionSpan;
        return (control.IsExit ? boredom : 1) / (3.0 + _tries.GetValueOrDefault(control.Role));
    }

    /// <summary>Time that passes unseen, or a clock that is set back, or put right again.</summary>
    private TimeSpan AnyJump()
    {
        var jump = TimeSpan.FromSeconds(Pick(JumpSeconds));
        switch (_random.Next(4))
        {
            case 0:
                _stepsBack.Push(jump);
                return -jump;
            case 1 when _stepsBack.TryPop(out var step):
                return step;
            default:
                return jump;
        }
    }

    private Vector2 AnyPoint() => Screen.Size * new Vector2(_random.NextSingle(), _random.NextSingle());

    private T Pick<T>(IReadOnlyList<T> choices) => choices[_random.Next(choices.Count)];

    private void Note(string deed)
    {
        _journal.Enqueue($"{_actions} in {Place} {_game.TutorialStep}: {deed}");
        if (_journal.Count > JournalLength)
            _journal.Dequeue();
    }
}
