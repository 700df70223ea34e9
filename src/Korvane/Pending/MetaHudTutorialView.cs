/*
 * Tutorial form of the meta HUD, inheriting its layout and loading from MetaHudView.
 */
namespace Korvane.Meta.Windows.Hud;

public sealed class MetaHudTutorialView : MetaHudView;
