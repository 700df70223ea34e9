/*
 * Separate asset type under Fx, with no settings beyond the inherited ones.
 */
namespace Korvane.Play.Effects;

public sealed class FxScaledPrefab : Fx;
