/*
 * Battle service type that adds no members to the shared service base.
 */
namespace Korvane.Play.Battles;

public sealed class BattlesService : Service<BattlesService>;
