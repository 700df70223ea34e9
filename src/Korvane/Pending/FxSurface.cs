/*
 * Settings asset taken by FxService.PlaySurface together with a SurfaceView.
 */
namespace Korvane.Play.Effects;

public sealed class FxSurface : SettingsAsset;
