/*
 * Steers the battle HUD by the tutorial's current step. OnShow subscribes to the tutorial's
 * updates and handles the current step at once; from then on OnTutorialUpdated shows or hides
 * controls, points the hand and opens windows for the steps that have a case. Separately, OnUpdate
 * follows one finger during the aiming steps to decide whether the aiming hint is seen, and
 * refreshes the count of locks. OnHide ends the subscription, so it has to pair with OnShow.
 */
using Korvane.Play.Model;
using TutorialComponent = Korvane.Views.TutorialComponent;

namespace Korvane.Play.Hud;

/// <summary>The HUD of the tutorial's flights: it reveals the controls one by one and opens the dialogues and videos.</summary>
public sealed class BattleHudTutorialView : BattleHudView
{
    private SceneObject? _aimingTutorial;
    private AimingTutorialLayuot? _aimingTutorialLayout;
    /// <summary>
    /// The finger followed from one frame to the next, or NoTouch while a new one is awaited.
    /// </summary>
    private int _touchId = TouchService.NoTouch;
    private Vector2 _startTouch;
    /// <summary>
    /// Seconds left before the hint may return. It starts at 0, so the first teaching frame without
    /// a held finger already shows the hint.
    /// </summary>
    private float _aimingCoolDown;
    private TutorialComponent? _abilityCursor;
    private TutorialComponent? _energyCursor;

    /// <summary>The helicopter cannot be lost here, and none flies with a hull of 0.</summary>
    protected override int LeastStructure => 1;

    /// <summary>
    /// Step is only a number, so the act is tested with it. Both ends of the range count as
    /// teaching.
    /// </summary>
    private static bool TeachesAiming => TutorialService.Instance is
    {
        TutorialAct: TutorialAct.FirstFlight,
        Step: >= (int)Acts.FirstFlight.FlyAndAttack and <= (int)Acts.FirstFlight.NextWaitForBlockAnnihilation,
    };

    private static TutorialSettings Settings => GameApplication.Instance.GameSettings.TutorialSettings;

    private static float Scale => GameApplication.Instance.UiLayout.CanvasScaler.ScaleFactor;

    // Not kept, because the window may be resized.
    private Vector2 AimingPosition => AimingLayout.Aiming.Position.XY;

    private AbilityView? FirstAbility => AbilityViewIds is [var id, ..] ? ViewService.Instance.GetView<AbilityView>(id) : null;

    private TutorialComponent AbilityCursor => _abilityCursor ??= Layout.AbilitiesContainer.Get<TutorialComponent>();

    private TutorialComponent EnergyCursor => _energyCursor ??= Layout.EnergyContainer.Get<TutorialComponent>();

    /// <summary>
    /// Made on first use, because Layout throws until OnLoad has run.
    /// </summary>
    private Readout Locks => field ??= new(Layout.AimsCurrentCountText);

    private Readout MaxLocks => field ??= new(Layout.AimsMaxCountText);

    private AimingTutorialLayuot AimingLayout => _aimingTutorialLayout ?? throw NotLoaded();

    public override void UpdateHelicopter(HelicopterParameters parameters)
    {
        base.UpdateHelicopter(parameters);
        // Weapon reads the parameters that the base call has just stored, so this has to follow
        // it.
        Layout.AimsCount.Active = Weapon?.ShotBehavior == ShotBehavior.target;
    }

    protected override void OnLoad(UiLayout layout)
    {
        // Has to come first: it creates Layout, whose TopContainer is to hold the hint.
        base.OnLoad(layout);
        _aimingTutorial = ResourceManager.PoolOf(ResourcesList.AimingTutorialPrefab).Take(Layout.TopContainer);
        _aimingTutorialLayout = _aimingTutorial.Get<AimingTutorialLayuot>();
    }

    protected override void OnShow()
    {
        base.OnShow();
        TutorialService.Instance.EventTutorialUpdated += OnTutorialUpdated;
        // The current step may have begun before the subscription, so it is handled here without
        // waiting for an event.
        OnTutorialUpdated();
    }

    protected override void OnUpdate(float dt)
    {
        base.OnUpdate(dt);
        if (TeachesAiming)
            CheckAiming(dt);

        UpdateTargetCounter();
    }

    protected override void OnHide()
    {
        ResourceManager.Release(_aimingTutorial);
        // With null here, the conditional calls on the hint no longer reach an object that is back
        // in its pool.
        _aimingTutorial = null;

        // A time-out can end the battle while the hand is up.
        AbilityCursor.Hide();
        TutorialService.Instance.EventTutorialUpdated -= OnTutorialUpdated;
        base.OnHide();
    }

    protected override void OnActivateAbility(GameEntity ability)
    {
        base.OnActivateAbility(ability);
        AbilityCursor.Hide();
    }

    private static void ShowDialogue() => TutorialService.Instance.ShowDialogue(WindowShowType.Default);

    private static void ShowVideo(string id) =>
        WindowsService.Instance.ShowWindow<VideoTutorialWindow>(WindowShowType.Default, id);

    private void OnTutorialUpdated()
    {
        // A step starts without the hint; in the aiming steps CheckAiming brings it back once the
        // cooldown has run out.
        _aimingTutorial?.Active = false;
        switch (TutorialService.Instance.CurrentStep)
        {
            case Acts.FirstFlight.Battle:
                // Hides the energy row too. UpdateAbilities respects this, as it shows that row
                // only while the abilities' container is active.
                ShowAbilities(false);
                break;
            case Acts.FirstFlight.Dialogue or Acts.FirstFlight.SecondDialogue
                or Acts.SecondFlight.SecondDialogue or Acts.SecondFlight.ThirdDialogue
                or Acts.ThirdFlight.SecondDialogue:
                ShowDialogue();
                break;
            case Acts.FirstFlight.AbilityVideo:
                ShowVideo("target_ability_tutorial");
                break;
            case Acts.FirstFlight.SecondFlyAndAttack:
                ShowAbilities(true);
                AbilityCursor.Show(TutorialCursorType.Hand);
                break;
            case Acts.FirstFlight.ThirdFly:
                WindowsService.Instance.HideTutorialCursor();
                break;
            case Acts.SecondFlight.AttackVideo:
                ShowVideo("target_helicopter_tutorial");
                break;
            case Acts.ThirdFlight.Battle:
                // Stays off as a button until this act's FlyAndAttack step turns it on and points
                // the hand at it.
                FirstAbility?.Interactable = false;
                break;
            case Acts.ThirdFlight.FlyAndAttack:
                FirstAbility?.Interactable = true;
                AbilityCursor.Show(TutorialCursorType.Hand);
                break;
            case Acts.ThirdFlight.ThirdDialogue:
                WindowsService.Instance.HideTutorialCursor();
                ShowDialogue();
                break;
            case Acts.ThirdFlight.SecondFlyAndAttack:
                EnergyCursor.Hide();
                break;
        }
    }

    private void ShowAbilities(bool isShown) => Layout.AbilitiesContainer.Active = Layout.EnergyContainer.Active = isShown;

    /// <summary>A drag from near the hint's mark puts the hint away until a while after the drag has ended.</summary>
    private void CheckAiming(float dt)
    {
        // There are three outcomes. Without a held finger, which includes the frame in which one
        // lands, the cooldown runs down and the hint shows at 0 or less. While a held finger is
        // still close to its start neither branch runs, so timer and hint stay as they are. Beyond
        // the limit the hint goes and the cooldown is refilled in each such frame, so it counts
        // down only after the release.
        if (FindAimingTouch() is not { State: TouchState.press, Position: var position })
        {
            _aimingCoolDown -= dt;
            if (_aimingCoolDown <= 0)
                _aimingTutorial?.Active = true;
        }
        else if (Vector2.DistanceSquared(position, _startTouch) > Scale * Settings.AimingDeltaSqr)
        {
            _aimingCoolDown = Settings.AimingCooldown;
            _aimingTutorial?.Active = false;
        }
    }

    private TouchData? FindAimingTouch()
    {
        var touches = TouchService.Instance;
        // An accepted finger is followed wherever it goes. Returning here also keeps _startTouch
        // at the point where its drag began.
        if (_touchId != TouchService.NoTouch && touches.GetTouchById(_touchId, out var tracked))
            return tracked;

        // A finger is judged only as it lands. One that lands elsewhere and then slides over the
        // mark is refused, because its state is no longer begin.
        var qualifies = touches.GetTouch(out var touch)
            && touch.State == TouchState.begin
            && !touches.IsOverUI(touch.Id)
            && Vector2.DistanceSquared(touch.Position, AimingPosition) < Scale * Settings.AimingStartRadiusSqr;
        _touchId = qualifies ? touch.Id : TouchService.NoTouch;
        // Matters only for a finger that qualifies; CheckAiming does not read it when null is
        // returned.
        _startTouch = touch.Position;
        return qualifies ? touch : null;
    }

    private void UpdateTargetCounter()
    {
        if (Weapon is not { ShotBehavior: ShotBehavior.target, TargetCount: var maximum }
            || CurrentHelicopter is not { hasHelicopterTargetCount: true } helicopter)
        {
            return;
        }

        // Targets counts the locks still to be made: with a maximum of 4 and Targets at 1, the
        // label shows 3.
        Locks.Show(maximum - helicopter.helicopterTargetCount.Targets);
        MaxLocks.Show(maximum);
    }
}
