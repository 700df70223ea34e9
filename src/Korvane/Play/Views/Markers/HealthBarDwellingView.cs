/*
 * Draws a dwelling's predicted health on a single slider, leaving timing, placement and removal to
 * the base classes.
 */
using Korvane.Play.Notifiers;

namespace Korvane.Play.Views;

public sealed class HealthBarDwellingView(int id, SceneObject parent, HealthBarDwellingNotifiers notifiers, float offsetY)
    : HealthMarkerView(
        id, ResourcesList.DwellingUiHealthBarPrefab, parent, offsetY,
        notifiers.HealthChangedNotifier, notifiers.PositionChangedNotifier, notifiers.DeathNotifier)
{
    public override void OnHealthChanged(float predictedHealth, float health)
    {
        Visual.Get<HealthBarDwellingLayout>().Structure.Value = predictedHealth;
        // Restarts the time for which the bar shows; without this call a health change would leave
        // it hidden.
        base.OnHealthChanged(predictedHealth, health);
    }
}

public sealed class HealthBarDwellingLayout : Behaviour
{
    public required Slider Structure { get; init; }
}
