/*
 * Settings asset type that FxScaledPrefab extends; FxSimple and FxSurface do not derive from it.
 */
namespace Korvane.Play.Effects;

public class Fx : SettingsAsset;
