/*
 * Runs the battle HUD: the hull's bars, progress, hit numbers, cursor and farewell. OnLoad builds
 * the layout and the views on it, which the other methods need. For a new helicopter,
 * OnHelicopterChanged moves the listeners to its notifiers and UpdateHelicopter clears what the
 * last one left. Health changes then move the front bar at once, while a repeating tween draws the
 * second bar and the number after it. FadeOut gives up the controls first and lets a tween take
 * the HUD out of view.
 */
using Korvane.DevTools;
using Korvane.Play.Notifiers;
using Korvane.Play.Systems;
using Korvane.Play.Views;
using Korvane.Services.StaticData.Helicopters;

namespace Korvane.Play.Hud;

public partial class BattleHudView : HudView, IHealthChangedObserver, IDeathObserver
{
    public const string PrefabPath = "UIPrefabs/BattleHud/BattleHud";
    public const string GlowBlobAnimState = "glow_blob";

    private const float LeastStructureChange = 0.0001f;
    private const float CriticalStructure = 0.1f;
    private const float CheatClickInterval = 0.23f;
    private const int CheatClicks = 4;

    // Long enough to read the score that the last shot has brought.
    private const float FarewellDelay = 0.9f;
    private const float FarewellLength = 0.2f;

    private readonly List<HitLayout> _hits = [];
    private int _energyViewId = -1;
    /// <summary>
    /// Kept so that StopListening can unregister from the same notifiers it registered with.
    /// </summary>
    private HelicopterNotifiers? _notifiers;
    /// <summary>
    /// Not null while the second bar is catching up; SetStructureVision uses this to keep a single
    /// run going.
    /// </summary>
    private Tween? _sequence;
    /// <summary>
    /// Not null from FadeOut until StopFarewell, which tells OnHide to leave the layout visible.
    /// </summary>
    private Tween? _farewell;
    /// <summary>
    /// The last health accepted by OnHealthChanged, and the goal of the next catching-up.
    /// </summary>
    private float _lastStructure;
    private int _cheatClickCount;
    private float _lastCheatClickTime;

    public BattleHudLayout Layout { get => field ?? throw NotLoaded(); private set; }

    public AimView AimView { get => field ?? throw NotLoaded(); private set; }

    protected HelicopterParameters? HelicopterParameters { get; private set; }

    /// <summary>What the number of the hull does not go below.</summary>
    protected virtual int LeastStructure => 0;

    /// <summary>
    /// Null until the first UpdateHelicopter; ChangeAim then shows no weapon's cross.
    /// </summary>
    protected ShotParameters? Weapon => HelicopterParameters?.StaticData.ShotParameters;

    private Readout StructureValue => field ??= new(Layout.StructureValue);

    private Readout ProgressValue => field ??= new(Layout.ProgressValue);

    public void OnHelicopterChanged(HelicopterNotifiers notifiers)
    {
        // The old helicopter's notifiers would otherwise go on moving this HUD's bars.
        StopListening();
        _notifiers = notifiers;
        notifiers.HealthChangedNotifier.Register(this);
        notifiers.DeathNotifier.Register(this);
        ViewService.Instance.GetView<EnergyView>(_energyViewId)?.Setup(notifiers.EnergyChangedNotifier);
    }

    public virtual void UpdateHelicopter(HelicopterParameters parameters)
    {
        // Stored before the rest, because the hull's number needs MaxStructure and the weapon's
        // cross needs Weapon.
        HelicopterParameters = parameters;

        // The number would otherwise climb from the last hull's end, under a bar that is full.
        StopStructureVision();
        ShowStructureVision(1);
        RemoveHits();
        Layout.LossNotice.Active = false;
        AimView.HideMessage();
        ShowWeaponAim();
        AimView.InitAoeAim();
        AimView.ShowAoeAim(false);
    }

    /// <summary>Gives up the controls at once, as <see cref="HudView.Hide"/> does, but stays to be seen for a moment.</summary>
    public void FadeOut()
    {
        Layout.Look.BlocksPointer = false;
        // Has to be set before Hide, since OnHide would otherwise switch the layout off at once
        // and nothing of the fade would be seen.
        _farewell = new TweenSequence()
            .AppendInterval(FarewellDelay)
            .Append(Layout.Look.TweenAlpha(0, FarewellLength))
            .OnComplete(() => Layout.Owner.Active = false);
        Hide();
    }

    /// <param name="value">The share of the towers and buildings that is destroyed.</param>
    public void UpdateProgress(float value) => ProgressValue.Show((int)(value * 100));

    public void UpdateJoystickPosition(Vector2 position) => Layout.Joystick.Owner.Position = position.WithZ();

    /// <param name="position">A point of the screen.</param>
    public void AddHit(float value, HitLayout.HitState hitType, Vector3 position)
    {
        var template = hitType switch
        {
            HitLayout.HitState.Ability => ResourcesList.HitAbilityPrefab,
            HitLayout.HitState.Critical => ResourcesList.HitCriticalPrefab,
            _ => ResourcesList.HitPrefab,
        };
        var hit = ResourceManager.PoolOf(template).Take<HitLayout>(Layout.HealthBarContainer);
        hit.Show(value, hitType, position);
        // A hit that finishes by itself goes back to its pool through RemoveHit, the same way as
        // one that is cleared early.
        hit.Complete += RemoveHit;
        _hits.Add(hit);
    }

    public virtual void OnHealthChanged(float predictedHealth, float health)
    {
        // Changes under 0.0001 are dropped, which spares the glow animation from restarting for
        // nothing. _lastStructure stays as it was then, so small changes add up until they pass
        // the limit.
        if (Math.Abs(_lastStructure - health) < LeastStructureChange)
            return;

        Layout.Structure.Value = health;
        // The number is not written here: it follows the second bar, through ShowStructureVision.
        SetStructureVision(health);
        Layout.StructureWarning.Active = health < HelicopterView.BadlyDamaged;
        Layout.VignetteBlood.Active = health < CriticalStructure;
        Layout.StructureAnimator?.Play(GlowBlobAnimState);
        _lastStructure = health;
    }

    /// <summary>A sortie that brings the base down ends by the same notice.</summary>
    public void OnDeath() => Layout.LossNotice.Active = !World.Player.isEnemyBaseDestroyed;

    protected override void OnLoad(UiLayout layout)
    {
        Layout = Assets.Require<Template>(PrefabPath).Instantiate(layout.WindowsContainer).Get<BattleHudLayout>();
        // The ids are stored in button order, which UpdateAbilities relies on when it pairs views
        // with abilities.
        AbilityViewIds.AddRange(Layout.Abilities.Select(ViewService.Instance.CreateAbilityView));
        _energyViewId = ViewService.Instance.CreateEnergyView(Layout.Energy);
        Layout.AimsCount.Active = false;
        AimView = new(Layout.Aim);
        AimView.Init();
    }

    protected override void OnShow()
    {
        // A farewell still running would switch the reopened HUD off when it completes. The alpha
        // is then restored, as the fade may have lowered it.
        StopFarewell();
        (Layout.Look.Alpha, Layout.Look.BlocksPointer) = (1, true);
        Layout.Owner.Active = true;
        Layout.CheatButton.Clicked += OnCheatClick;
        Layout.CheatButton.Owner.Active = false;
    }

    protected override void OnUpdate(float dt)
    {
        UpdateAbilityKeys();
        Layout.StatusEffectContainer.Active = Layout.StatusEffectContainer.Children.Count > 0;
        // Time since the last tap, which OnCheatClick compares with its interval and sets back to
        // 0.
        _lastCheatClickTime += dt;
    }

    protected override void OnHide()
    {
        // One that fades out goes by itself.
        Layout.Owner.Active = _farewell is not null;
        Layout.CheatButton.Clicked -= OnCheatClick;

        // A hidden HUD does not hear the key or the button come up.
        _abilityEntities.ForEach(OnCancelSelectAbility);
    }

    protected override void OnCleanup()
    {
        StopFarewell();
        StopStructureVision();
        RemoveHits();
        AimView.Cleanup();
    }

    protected override void OnDestroy()
    {
        StopListening();
        foreach (var ability in Layout.Abilities)
            ability.Button.ClearListeners();

        Layout.Owner.Destroy();
    }

    protected static InvalidOperationException NotLoaded() => new("The battle HUD is not loaded yet.");

    private void StopListening()
    {
        _notifiers?.HealthChangedNotifier.Unregister(this);
        _notifiers?.DeathNotifier.Unregister(this);
    }

    private void StopFarewell()
    {
        _farewell?.Kill();
        _farewell = null;
    }

    private void RemoveHits()
    {
        // RemoveHit shortens the list, so hits are taken from its end until none is left; a
        // foreach would fail on the changed list.
        while (_hits is [.., var hit])
            RemoveHit(hit);
    }

    private void RemoveHit(HitLayout hit)
    {
        // The hit is pooled, so a handler left on it would still be there at its next use, and
        // AddHit would add another.
        hit.Complete -= RemoveHit;
        hit.Clear();
        _hits.Remove(hit);
        ResourceManager.Release(hit.Owner);
    }

    /// <summary>Each catching-up starts the next, towards whatever the structure is by then.</summary>
    private void SetStructureVision(float health)
    {
        // A run under way keeps its goal. If the hull falls from 0.8 to 0.5 while the bar is
        // heading for 0.8, the bar first reaches 0.8 and the next run takes it to 0.5.
        if (_sequence is not null)
            return;

        var settings = GameApplication.Instance.GameSettings.BattleVisualSettings;
        _sequence = new TweenSequence()
            .AppendInterval(settings.StructureWaitDelay)
            .Append(Tween.To(() => Layout.StructureVision.Value, ShowStructureVision, health, settings.StructureChangeDelay))
            .OnComplete(() =>
            {
                // Has to be cleared before the next call, which would otherwise return at its
                // guard and end the chain.
                _sequence = null;
                SetStructureVision(_lastStructure);
            });
    }

    private void StopStructureVision()
    {
        // The chain renews itself on completion, so it has to be stopped here before the HUD is
        // cleaned up or the hull is replaced.
        _sequence?.Kill();
        _sequence = null;
    }

    private void ShowStructureVision(float value)
    {
        Layout.StructureVision.Value = value;
        if (HelicopterParameters is { } helicopter)
            StructureValue.Show(Math.Max(Maths.CeilToInt(helicopter.MaxStructure * value), LeastStructure));
    }

    /// <summary>The fifth tap of a quick run opens the developer's window.</summary>
    private void OnCheatClick()
    {
        // A tap after a pause sets the count to 0, not 1, so four more quick taps are needed to
        // reach 4.
        _cheatClickCount = _lastCheatClickTime > CheatClickInterval ? 0 : _cheatClickCount + 1;
        _lastCheatClickTime = 0;
        if (_cheatClickCount < CheatClicks)
            return;

        _cheatClickCount = 0;
        WindowsService.Instance.ShowWindow<CheatWindow>(WindowShowType.Default, true);
    }
}
