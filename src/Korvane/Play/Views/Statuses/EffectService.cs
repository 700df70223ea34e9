using System.Diagnostics.CodeAnalysis;
using Korvane.Play.Hud;

namespace Korvane.Play.Views;

/// <summary>
/// Shows the battle's status effects: on the units that carry them, and as icons in the HUD and on health bars.
/// </summary>
public sealed class EffectService : Service<EffectService>
{
    private const int NoView = -1;

    private readonly Dictionary<int, EffectTargetData> _targetsDataByViewId = [];

    internal static SceneObject? StatusEffectContainer =>
        (WindowsService.Instance.GetHud() as BattleHudView)?.Layout.StatusEffectContainer;

    private static Dictionary<string, EffectParameters> Effects => StaticDataService.Instance.EffectServices.Effects;

    /// <summary>False for an effect without a look, such as most perks.</summary>
    public static bool IsShown(string effectId) =>
        ResourceManager.FindSettings<EffectSettings>(Effects.Find(effectId)?.Visual) is not null;

    public void PreloadVisualSettings() => VisualAssets.Preload(Effects.Values.Select(effect => effect.Visual));

    public void UnloadVisualSettings() => VisualAssets.Unload(Effects.Values.Select(effect => effect.Visual));

    /// <summary>Adds a stack and returns the id of the view that all stacks share; -1 for an effect that is not shown.</summary>
    public int AddEffect(AddEffectData data)
    {
        if (!CheckData(data, out var settings) || ViewService.Instance.GetView<ActorView>(data.TargetViewId) is not { } actorView)
            return NoView;

        if (!_targetsDataByViewId.TryGetValue(data.TargetViewId, out var target))
            _targetsDataByViewId[data.TargetViewId] = target = new(actorView);
        return target.Add(data, settings);
    }

    public void RemoveEffect(RemoveEffectData data) =>
        _targetsDataByViewId.GetValueOrDefault(data.TargetViewId)?.Remove(data.EffectId);

    /// <summary>Shows the mastery icon for the rest of the battle.</summary>
    public void AddExtraBonus()
    {
        var icon = ResourceManager.Sprites.GetValueOrDefault(ResourcesList.UiMasteryIcon);
        ViewService.Instance.CreatePassiveIconView(icon, StatusEffectContainer, init: true);
    }

    protected override void CleanupImpl()
    {
        // At quit the view registry is torn down first, and has taken the views with it.
        if (ViewService.HasInstance)
            _targetsDataByViewId.Clear(target => target.Clear());
        _targetsDataByViewId.Clear();
    }

    private static bool CheckData(AddEffectData data, [NotNullWhen(true)] out EffectSettings? settings)
    {
        data.Params = Effects.Find(data.EffectId);
        settings = data.VisualSettings = ResourceManager.FindSettings<EffectSettings>(data.Params?.Visual);
        return settings is not null;
    }
}
