/*
 * Keeps the effects by id in a public dictionary.
 */
namespace Korvane.Services.StaticData;

public sealed class EffectServices : CatalogueService
{
    public Dictionary<string, EffectParameters> Effects { get; } = [];

    protected override bool InitImpl() => Observe(ConfigEvents.Effects, OnEffectsData);

    protected override void CleanupImpl() => Effects.Clear();

    private void OnEffectsData(Notification<ConfigEvents> notification)
    {
        // Clears the same dictionary instance rather than replacing it, so holders of Effects see
        // the new content.
        CleanupImpl();
        Effects.AddAll(notification.Records(EffectParameters.Parse), effect => effect.Id);
    }
}
