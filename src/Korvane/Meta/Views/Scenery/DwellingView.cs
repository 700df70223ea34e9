/*
 * Places one dwelling's model on the map. Init goes from the map entry to its kind, then to the
 * visual settings and their pool, and sets the position and rotation.
 */
namespace Korvane.Meta.Views;

/// <summary>In the base a dwelling is only scenery: it takes no taps, and goes with the scene.</summary>
public sealed class DwellingView(DwellingParameters mapParameters, IMetaView metaView) : IView<DwellingLayout?>
{
    public DwellingLayout? Layout { get; private set; }

    public void Init()
    {
        var kind = StaticDataService.Instance.DwellingsService.Dwellings.Find(mapParameters.Id);
        // An unknown kind or missing settings leave Layout null, and the dwelling has no model.
        if (ResourceManager.FindSettings<DwellingVisualSettings>(kind?.VisualParameters?.VisualKey) is not { } settings)
            return;

        Layout = ResourceManager.PoolOf(settings.DwellingPrefabKey).Take<DwellingLayout>(metaView.MetaLayout.DwellingsContainer);
        (Layout.Owner.Position, Layout.Owner.EulerAngles) = (mapParameters.Position, mapParameters.Rotation);
        Layout.SetDestroyed(false);
        foreach (var collider in Layout.Owner.FindAllInChildren<Collider>())
            collider.Enabled = false;
    }

    public void Cleanup() { }

    public void Update(float dt) { }
}
