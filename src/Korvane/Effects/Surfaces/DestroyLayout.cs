namespace Korvane.Effects;

/// <summary>Breaks a model apart: each piece is one particle of a local emitter, which sends it flying.</summary>
public sealed class DestroyLayout : Behaviour
{
    /// <summary>By default the emitter on the same object.</summary>
    public ParticleEmitter? ParticleSystem { get; set; }

    public DestroySettings? Settings { get; init; }

    public void Play() => Scatter(isFrozen: false);

    /// <summary>Shows the pieces in their starting places, to check them against the model.</summary>
    public void SetTPose() => Scatter(isFrozen: true);

    protected override void OnCreated() => ParticleSystem ??= Owner.Find<ParticleEmitter>();

    private void Scatter(bool isFrozen)
    {
        if (ParticleSystem is not { } emitter || Settings is not { Slots: var slots, Positions: var positions })
            return;

        emitter.Clear();
        emitter.Emit(slots.Count > 0 ? slots.Count : positions.Count);
        if (isFrozen)
            emitter.Pause();

        var pieces = emitter.Particles;
        for (var i = 0; i < pieces.Length; i++)
        {
            var (position, meshId) = slots.Count > 0 ? slots[i] : new(positions[i], i);
            pieces[i].Position = position;
            pieces[i].Size = 1;
            pieces[i].Custom = new(Math.Max(0, meshId), meshId >= 0 ? 1 : 0, 0, 0);
        }
    }
}
