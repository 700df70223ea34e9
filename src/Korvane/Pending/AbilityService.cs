namespace Korvane.Play.Effects;

public sealed class AbilityService : Service<AbilityService>;
