namespace Korvane.Play.Effects;

public sealed class EffectService : Service<EffectService>;
