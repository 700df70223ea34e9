/*
 * Names the scene parts of the base's HUD for the views that drive it, and has no behaviour of its
 * own. Whatever is marked required has to be set when the layout is created. MetaHudView fills the
 * badges and the league timer, and MetaHudTutorialView hides and reveals the buttons.
 */
namespace Korvane.Meta.Windows.Hud;

public sealed class MetaHudLayout : Behaviour
{
    /// <summary>
    /// The tutorial hides it for its dialogues and brings it back for building a tower, when
    /// LeftObject goes off instead.
    /// </summary>
    public required SceneObject UpObject { get; init; }
    public required SceneObject LeftObject { get; init; }

    public required Button AttackButton { get; init; }

    public required Button HangarButton { get; init; }
    /// <summary>
    /// On while at least one helicopter can be constructed or upgraded; the text beside it holds
    /// the sum of both.
    /// </summary>
    public required SceneObject HangarNotificationObject { get; init; }
    public required Label HangarNotificationText { get; init; }

    public required Button TasksButton { get; init; }
    public required SceneObject TasksNotificationObject { get; init; }
    public required Label TasksNotificationText { get; init; }

    public required UiObject SpecialOffers { get; init; }
    public required UserInfoLayout UserInfoLayout { get; init; }
    public required ItemsPlateLayout ItemsPlateLayout { get; init; }
    public required NotificationExtraTicketsLayout NotificationExtraTicketsLayout { get; init; }
    public required BuilderUiLayout BuilderUiLayout { get; init; }

    /// <summary>The HUD gives it no handler, so a template may leave it out.</summary>
    public Button? SupportButton { get; init; }

    public required Button SettingsButton { get; init; }

    public required Button ShopButton { get; init; }
    /// <summary>
    /// Counts the active gifts.
    /// </summary>
    public required SceneObject ShopCounterObject { get; init; }
    public required Label ShopCounterValueText { get; init; }

    public required Button MailButton { get; init; }
    /// <summary>
    /// The badge of the mail button, on while there is unread mail.
    /// </summary>
    public required SceneObject MainCounterObject { get; init; }
    public required Label MailCounterValueText { get; init; }

    public required Button LeagueButton { get; init; }
    /// <summary>
    /// Counts the player's league tickets, not anything about the league itself.
    /// </summary>
    public required SceneObject LeagueCounterObject { get; init; }
    public required Label LeagueCounterValueText { get; init; }
    /// <summary>
    /// Its Active flag is also read back: UpdateLeagueTime does nothing while it is off.
    /// </summary>
    public required SceneObject LeagueTimeObject { get; init; }
    public required Label LeagueTime { get; init; }

    /// <summary>The place for a <see cref="NotificationsView"/>.</summary>
    public required ColumnLayout NotificationLayout { get; init; }

    public required Label VersionText { get; init; }

    public required CreateTowerLayout TowerPanel { get; init; }

    /// <summary>What gives way to the tower panel.</summary>
    public required SceneObject MainPanel { get; init; }

    public required UiObject TimingContainer { get; init; }
    public required UiObject HealthBarsContainer { get; init; }

    public required SceneObject VignetteBlood { get; init; }
    public required Animator VignetteBloodAnimator { get; init; }

    public required Button CheatButton { get; init; }
}
