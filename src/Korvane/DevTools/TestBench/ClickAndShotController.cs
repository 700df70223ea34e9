/*
 * Lets a developer pick a helicopter, bullet, muzzle effect and hit effect from dropdowns and try
 * them with the mouse. Each dropdown lists the templates of one folder, and its handler either
 * swaps the helicopter at once or stores a path for the next shot. A click is turned into a ray,
 * and where it hits, a bullet is sent from the muzzle and a flash is shown there. The bench itself
 * drives the bullets and flashes: every update advances them, then destroys and drops those whose
 * time is up.
 */
using System.Globalization;
using System.IO.Enumeration;

namespace Korvane.DevTools;

/// <summary>
/// A test bench for weapon effects: a helicopter hangs where this object is, and fires the chosen bullet at whatever is clicked.
/// </summary>
public sealed class ClickAndShotController : Behaviour
{
    public const string HelicoptersFolder = "Prefabs/Helicopters";
    public const string BulletsFolder = "Prefabs/VFX/Bullets";
    public const string ShotsFolder = "Prefabs/VFX/Shot";
    public const string HitsFolder = "Prefabs/VFX/Hit";
    public const string ClickThroughLayer = "ClickThrough";

    private const string DefaultDuration = "100";

    private readonly List<TestBulletController> _shots = [];
    private readonly List<FxCallbackController> _fx = [];
    private SceneObject? _currentHelicopter;
    private SceneObject? _shotPoint;
    private string? _fxPrefab;
    private string? _shotFxPrefab;

    public required Camera Camera { get; init; }
    public required Dropdown PrefabDropdownHelicopter { get; init; }

    /// <summary>The bullet's flight time in seconds.</summary>
    public required TextInput DurationField { get; init; }

    public required Dropdown PrefabDropdownBullet { get; init; }
    public required Dropdown PrefabDropdownShot { get; init; }
    public required Dropdown PrefabDropdownHit { get; init; }
    public required ShotSettings ShotSettings { get; init; }

    /// <summary>The path of the chosen hit effect, which the bench does not play.</summary>
    public string? HitFxPrefab { get; private set; }

    /// <summary>The names, up to their first dot, of the templates that lie directly in a folder and match a pattern.</summary>
    public static List<string> GetAllPrefabForDirectory(string directory, string fileFilter) =>
    [
        .. Assets.Library.Paths
            .Where(path => path.Equals($"{directory}/{Path.GetFileName(path)}", StringComparison.OrdinalIgnoreCase))
            .Select(path => Path.GetFileName(path))
            .Where(name => FileSystemName.MatchesSimpleExpression(fileFilter, name))
            .Select(name => name.Split('.')[0]),
    ];

    protected override void OnStart()
    {
        // Shrinks this object to nothing. The helicopter is instantiated without a parent, so it
        // keeps its own scale and takes just the position from here.
        Owner.LocalScale = Vector3.Zero;
        DurationField.Text = DefaultDuration;
        Offer(PrefabDropdownHelicopter, HelicoptersFolder, OnHelicopterPrefabChanged);
        Offer(PrefabDropdownBullet, BulletsFolder, OnBulletFxPrefabChanged);
        Offer(PrefabDropdownShot, ShotsFolder, OnShotFxPrefabChanged);
        Offer(PrefabDropdownHit, HitsFolder, OnHitFxPrefabChanged);
    }

    protected override void OnUpdate(float dt)
    {
        // Clicks are handled first, so a new shot is already advanced by this frame's time.
        StandaloneTouchApply();
        UpdateShots(dt);
        UpdateFx(dt);
    }

    protected override void OnDestroyed()
    {
        _shots.ForEach(shot => shot.Owner.Destroy());
        _shots.Clear();
    }

    private static void Offer(Dropdown list, string folder, Action<int> choose)
    {
        list.Options = GetAllPrefabForDirectory(folder, "*");
        // No handler is called by this, so the first option is applied by hand below. An empty
        // folder skips that step, since the handlers index into Options.
        list.SetWithoutNotify(0);
        list.ValueChanged += choose;
        if (list.Options.Count > 0)
            choose(0);
    }

    private static SceneObject? LoadPrefab(string? path, SceneObject? parent) => Assets.Load<Template>(path)?.Instantiate(parent);

    /// <summary>
    /// A RemoveAll predicate with a side effect: it destroys a spent effect's object in the same
    /// step that takes the effect off its list, so neither happens without the other.
    /// </summary>
    private static bool DestroyIf(bool isSpent, Behaviour effect)
    {
        if (isSpent)
            effect.Owner.Destroy();
        return isSpent;
    }

    private void OnHelicopterPrefabChanged(int index)
    {
        _currentHelicopter?.Destroy();
        _currentHelicopter = LoadPrefab($"{HelicoptersFolder}/{PrefabDropdownHelicopter.Options[index]}", null);
        _currentHelicopter?.Position = Owner.Position;
        // Falls back to the helicopter's root if it has no layout or no shoot point. It is null
        // only when no helicopter was loaded, and then clicks do nothing.
        _shotPoint = _currentHelicopter?.Find<HelicopterLayout>()?.ShootPoint ?? _currentHelicopter;
    }

    private void OnBulletFxPrefabChanged(int index) => _fxPrefab = $"{BulletsFolder}/{PrefabDropdownBullet.Options[index]}";

    private void OnShotFxPrefabChanged(int index) => _shotFxPrefab = $"{ShotsFolder}/{PrefabDropdownShot.Options[index]}";

    private void OnHitFxPrefabChanged(int index) => HitFxPrefab = $"{HitsFolder}/{PrefabDropdownHit.Options[index]}";

    private void StandaloneTouchApply()
    {
        // Only the frame in which the button goes down counts, so holding it does not repeat the
        // shot.
        if (Input.FindTouch(Input.MouseId) is not { Phase: TouchPhase.Began } click || _shotPoint is not { } muzzle)
            return;
        // The invariant culture reads "0.5" alike on every system. Infinity would parse, but such
        // a bullet would hang at the muzzle and never be spent, so only finite numbers pass.
        if (!float.TryParse(DurationField.Text, CultureInfo.InvariantCulture, out var duration) || !float.IsFinite(duration))
            return;
        // The inverted mask lets the ray hit every layer except the click-through one; a click
        // that hits nothing fires nothing.
        if (RayCaster.Cast(Camera.ScreenPointToRay(click.Position), ~Layers.Mask(ClickThroughLayer)) is not { } hit)
            return;

        if (LoadPrefab(_fxPrefab, null) is { } bullet)
        {
            var shot = bullet.Find<TestBulletController>() ?? bullet.Add<TestBulletController>();
            shot.Init(muzzle.Position, hit.Point, duration);
            _shots.Add(shot);
        }

        // Outside the bullet's block, so the flash plays even when no bullet template could be
        // loaded.
        CreateShotFx(muzzle.Position, (hit.Point - muzzle.Position).Normalized, muzzle);
    }

    /// <summary>
    /// The flash is a child of the muzzle and moves with it, but its place and direction are set in
    /// world space.
    /// </summary>
    private void CreateShotFx(Vector3 position, Vector3 direction, SceneObject parent)
    {
        if (LoadPrefab(_shotFxPrefab, parent) is not { } flash)
            return;

        (flash.Position, flash.Rotation) = (position, Quaternion.LookAlong(direction));
        var fx = flash.Find<FxCallbackController>() ?? flash.Add<FxCallbackController>();
        fx.Init(ShotSettings.Duration);
        _fx.Add(fx);
    }

    private void UpdateShots(float dt)
    {
        foreach (var shot in _shots)
            shot.OnUpdatePosition(dt);
        // Runs after the move, so a bullet that arrives is put on its finish point and destroyed
        // in the same update.
        _shots.RemoveAll(static shot => DestroyIf(!shot.IsAlive(), shot));
    }

    private void UpdateFx(float dt)
    {
        foreach (var fx in _fx)
            fx.Advance(dt);
        _fx.RemoveAll(static fx => DestroyIf(!fx.IsAlive(), fx));
    }
}
