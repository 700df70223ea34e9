/*
 * Initialize gives a marker to each enemy that the current act wants destroyed, and the notifier
 * it adds brings that enemy into _group. Execute then tells each enemy in the group whether its
 * marker shows and whether its view is highlighted. Both depend on the enemy being activated in an
 * active block.
 */
using Korvane.Play.Model;
using Korvane.Play.Notifiers;
using Korvane.Play.Views;

namespace Korvane.Play.Systems;

/// <summary>Marks what the player is to destroy: the towers in the first flight, the buildings in the second.</summary>
public sealed class TutorialTargetIndicatorSystem : IInitializeStep, IExecuteStep
{
    private readonly EntityGroup<GameEntity> _group = World.Group(GameMatcher.Enemy, GameMatcher.MarkerVisibilityChangedNotifier);

    public void Initialize()
    {
        var act = TutorialService.Instance.TutorialAct;
        // The loop runs over all enemies and not over _group, whose membership AddMarker changes.
        foreach (var enemy in World.Group(GameMatcher.Enemy))
        {
            if (act == TutorialAct.FirstFlight && enemy.isEnemyTower || act == TutorialAct.SecondFlight && enemy.isEnemyBuilding)
                AddMarker(enemy);
        }
    }

    public void Execute()
    {
        var tutorial = TutorialService.Instance;
        // In any other act nothing is sent, so markers and highlights stay as they were.
        if (LastStepOf(tutorial.TutorialAct) is not { } lastStep)
            return;

        foreach (var enemy in _group)
        {
            var isLive = enemy.isEnemyActivated && World.IsBlockActive(enemy.enemy.BlockId);
            // At the act's closing step the marker is hidden while the highlight still follows
            // isLive.
            enemy.markerVisibilityChangedNotifier.Notifier.Notify(isLive && tutorial.Step != lastStep);
            enemy.View<EnemyView>()?.SetHighlight(isLive);
        }
    }

    private static int? LastStepOf(TutorialAct act) => act switch
    {
        TutorialAct.FirstFlight => (int)Acts.FirstFlight.CloseResultWindow,
        TutorialAct.SecondFlight => (int)Acts.SecondFlight.CloseResultWindow,
        TutorialAct.ThirdFlight => (int)Acts.ThirdFlight.CloseResultWindow,
        _ => null,
    };

    private static void AddMarker(GameEntity enemy)
    {
        // The view and the enemy share these notifiers: position and death are the enemy's own,
        // and the new one is stored on the enemy below so that Execute can reach the marker
        // through it.
        var notifiers =
            new TargetTutorialNotifiers(new(), enemy.centerAimPositionChangedNotifier.Notifier, enemy.deathNotifier.Notifier);
        var container = GameApplication.Instance.UiLayout.TutorialContainer;
        enemy.ReplaceMarkerVisibilityChangedNotifier(notifiers.MarkerVisibilityChangedNotifier);
        enemy.ReplaceTargetTutorialViewId(ViewService.Instance.CreateTargetTutorialView(container, notifiers, true));
        EnemySetup.Place(enemy);
    }
}
