/*
 * Turns an ability's id into its visual settings and plays their effects and projectiles between
 * points of the caster and the target. Each StartAbility overload looks up the settings, chooses
 * source points through GetPoints, plays the caster effects there and sends projectiles on through
 * Launch. The overload for a place uses all points; the one for units lets the settings choose and
 * matches sources to hit points through PlayAbility. The death notifier is handed on to the
 * effects and projectiles.
 */
using Korvane.Play.Battles;

namespace Korvane.Play.Views;

/// <summary>Shows an ability being cast. What the ability does is decided by the battle's systems.</summary>
public sealed class AbilityService : Service<AbilityService>
{
    private const int NoView = -1;

    /// <summary>Casts at a place, from every point of the caster's group.</summary>
    public void StartAbility(string abilityId, int casterViewId, Vector3 targetPosition, DeathNotifier? deathNotifier)
    {
        if (GetAbilitySettings(abilityId) is not { } settings)
            return;

        // A blank placeholder means no caster. If GetPoints then finds no points, no projectile
        // flies, but the target effects below still play.
        var caster = string.IsNullOrWhiteSpace(settings.CasterPlaceholder) ? null : ActorOf(casterViewId);
        foreach (var source in GetPoints(caster, settings.CasterPlaceholder, ChoosingStrategyType.All))
        {
            PlayAll(settings.CasterFxs, source.Position, source, deathNotifier);
            Launch(settings, source, targetPosition, null, deathNotifier);
        }

        PlayAll(settings.TargetFxs, targetPosition, null, deathNotifier);
    }

    /// <summary>Casts at units.</summary>
    public void StartAbility(string abilityId, int casterViewId, int[] targetsViewIds, DeathNotifier? deathNotifier)
    {
        if (GetAbilitySettings(abilityId) is not { } settings)
            return;

        // Chosen once for all targets, so the caster effects play once per point however many
        // units are hit.
        var sources = GetPoints(ActorOf(casterViewId), settings.CasterPlaceholder, settings.CastType);
        foreach (var source in sources)
            PlayAll(settings.CasterFxs, source.Position, source, deathNotifier);

        // Drops the NoView ids and those for which ActorOf gives null; an id listed twice is hit
        // twice.
        foreach (var target in targetsViewIds.Where(id => id != NoView).Select(ActorOf).OfType<ActorView>())
        {
            PlayAbility(settings, sources, target, (source, hit) =>
            {
                Launch(settings, source, hit.Position, hit, deathNotifier);
                PlayAll(settings.TargetFxs, hit.Position, hit, deathNotifier);
            });
        }
    }

    /// <summary>
    /// Nothing is reported outside a battle, as the battle's id and type are part of the event.
    /// </summary>
    public void SendStatistic(string abilityId, string helicopterId, int helicopterLevel)
    {
        if (BattlesService.Instance.CurrentBattle is { } battle)
            StatisticEvents.AbilityUsed(abilityId, helicopterId, helicopterLevel,
                battle.BattleParameters?.BattleId, battle.BattleType);
    }

    /// <summary>
    /// An unknown id throws, while a null from the settings lookup is passed on, and StartAbility
    /// then shows nothing.
    /// </summary>
    public static AbilitySettings? GetAbilitySettings(string abilityId) =>
        StaticDataService.Instance.AbilitiesService.AbilityForId(abilityId) is { } ability
            ? ResourceManager.FindSettings<AbilitySettings>(ability.Visual)
            : throw new KeyNotFoundException($"ability key = {abilityId} not found");

    /// <summary>The strategy is made anew for every choice, so "one by one" always gives the group's first point.</summary>
    public static List<SceneObject> GetPoints(ActorView? actorView, string placeholder, ChoosingStrategyType type) =>
        ShootStrategyFabric.Create(type, actorView?.GetPlaceholders(placeholder))?.GetPoints() ?? [];

    /// <summary>Pairs the sources with the target's hit points in turn. A target without any is hit at its root.</summary>
    public static void PlayAbility(
        AbilitySettings settings, IReadOnlyList<SceneObject> sources, ActorView target, Action<SceneObject, SceneObject> play)
    {
        var hits = GetPoints(target, settings.TargetPlaceholder, settings.HitType);
        if (hits.Count == 0 && target.GetTransform() is { } root)
            hits.Add(root);

        // The modulo reuses hit points when sources outnumber them: three sources and two hits
        // pair as 0-0, 1-1, 2-0. With one source and three hits, only the first hit is used, and
        // with no source nothing plays.
        for (var i = 0; i < sources.Count && hits.Count > 0; i++)
            play(sources[i], hits[i % hits.Count]);
    }

    /// <summary>Pairs each of the caster's chosen points with one place.</summary>
    public static void PlayAbility(
        AbilitySettings settings, ActorView caster, Vector3 position, Action<SceneObject, Vector3> play)
    {
        foreach (var source in GetPoints(caster, settings.CasterPlaceholder, settings.CastType))
            play(source, position);
    }

    public static void PlayTargetFx(AbilitySettings settings, IEnumerable<SceneObject> placeholders, DeathNotifier? deathNotifier)
    {
        foreach (var placeholder in placeholders)
            PlayAll(settings.TargetFxs, placeholder.Position, placeholder, deathNotifier);
    }

    private static ActorView? ActorOf(int viewId) => ViewService.Instance.GetView<ActorView>(viewId);

    private static void PlayAll(
        IEnumerable<FxSimple> effects, Vector3 position, SceneObject? parent, DeathNotifier? deathNotifier)
    {
        foreach (var fx in effects)
            FxService.Instance.PlaySimple(fx, position, parent, 0, deathNotifier);
    }

    private static void Launch(
        AbilitySettings settings, SceneObject source, Vector3 to, SceneObject? target, DeathNotifier? deathNotifier)
    {
        foreach (var fx in settings.Projectiles)
            FxService.Instance.PlayProjectile(fx, source.Position, to, Vector3.Zero, source, target, 0, deathNotifier);
    }
}
