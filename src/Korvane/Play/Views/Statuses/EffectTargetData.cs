/*
 * Tracks one unit's effects by id and by priority. Add creates the view and icon for an effect's
 * first stack and just counts later ones; Remove undoes this with the last stack. The list decides
 * which effect is on top, and the unit is told whenever that changes through Add or Remove. Both
 * collections must hold the same entries.
 */
using Korvane.Play.Hud;

namespace Korvane.Play.Views;

/// <summary>The status effects shown on one unit.</summary>
internal sealed class EffectTargetData(ActorView actorView)
{
    private readonly Dictionary<string, EffectViewData> _viewsDataByEffectId = [];

    // Ascending by priority, and among equals by age: the last one is on top.
    private readonly List<EffectViewData> _prioritizedViewsData = [];

    private EffectViewData? Top => _prioritizedViewsData is [.., var top] ? top : null;

    /// <summary>Returns the id of the effect's view.</summary>
    public int Add(AddEffectData data, EffectSettings settings)
    {
        if (!_viewsDataByEffectId.TryGetValue(data.EffectId, out var entry))
        {
            entry = new(CreateView(data, settings), CreateIcon(data, settings));
            Enqueue(entry);
            _viewsDataByEffectId.Add(data.EffectId, entry);
        }

        entry.AddStack();
        return entry.View.Id;
    }

    public void Remove(string effectId)
    {
        if (!_viewsDataByEffectId.TryGetValue(effectId, out var entry))
            return;

        entry.RemoveStack();
        // While stacks remain, the view, the icon and the place in the order stay as they are.
        if (entry.HasStacks)
            return;

        Dequeue(entry);
        entry.Destroy();
        _viewsDataByEffectId.Remove(effectId);
    }

    public void Clear()
    {
        // Destroys the views whatever their stacks, and does not notify the unit.
        _viewsDataByEffectId.Clear(entry => entry.Destroy());
        _prioritizedViewsData.Clear();
    }

    private static EffectIconView? CreateIcon(AddEffectData data, EffectSettings settings)
    {
        var views = ViewService.Instance;
        var parent = data.IsHelicopter
            ? EffectService.StatusEffectContainer
            : views.GetView<HealthBarView>(data.HealthBarViewId)?.GetEffectsPlaceHolder();
        // No HUD or no health bar means no icon, but the effect still shows on the unit.
        if (parent is null)
            return null;

        var id = views.CreateEffectIconView(settings.Icon, settings.IconColor, data.Params?.Duration ?? 0, parent, init: true);
        return views.GetView<EffectIconView>(id);
    }

    private EffectView CreateView(AddEffectData data, EffectSettings settings)
    {
        var views = ViewService.Instance;
        var points = actorView.GetPlaceholders(settings.Placeholder);
        var id =
            views.CreateEffectView(data.TargetViewId, actorView.SurfaceView, settings, points, data.TickNotifier, init: true);
        return views.GetView<EffectView>(id) ?? throw new InvalidOperationException($"The view of {data.EffectId} is gone.");
    }

    private void Enqueue(EffectViewData entry)
    {
        // Finds the first entry of higher priority. Among 1, 3, 5 a new 3 goes in before the 5 and
        // stays in the background, while a new 5 finds none and becomes the top.
        var place = _prioritizedViewsData.FindIndex(other => other.Priority > entry.Priority);
        if (place >= 0)
        {
            _prioritizedViewsData.Insert(place, entry);
            return;
        }

        // An effect without a surface leaves the one below it playing. Otherwise the old top stops
        // first, since Top still means that one until the entry is added.
        if (entry.HasSurface)
        {
            Top?.View.StopFxSurface();
            entry.View.PlayFxSurface();
        }

        _prioritizedViewsData.Add(entry);
        actorView.OnEffectChanged(entry.View);
    }

    private void Dequeue(EffectViewData entry)
    {
        // Must be read before the removal, after which Top is already the next entry.
        var wasTop = entry == Top;
        _prioritizedViewsData.Remove(entry);
        if (!wasTop)
            return;

        entry.View.StopFxSurface();
        Top?.View.PlayFxSurface();
        // Null when the last effect has gone, which returns the unit to its normal look.
        actorView.OnEffectChanged(Top?.View);
    }
}
