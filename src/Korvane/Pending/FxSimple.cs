/*
 * Settings asset taken by FxService.PlaySimple; it derives straight from SettingsAsset, so it
 * can't be passed as an Fx.
 */
namespace Korvane.Play.Effects;

public sealed class FxSimple : SettingsAsset;
