namespace Korvane.Engine.Animation;

/// <summary>Mixes the clips of one player into the properties that they share.</summary>
internal sealed class Poser
{
    private readonly List<Channel> _channels = [];
    private readonly Dictionary<Clip, (Track Track, Channel Channel)[]> _bindings = [];

    public void Add(Clip clip, float time, float weight = 1)
    {
        if (!_bindings.TryGetValue(clip, out var bindings))
            bindings = _bindings[clip] = Bind(clip);
        foreach (var (track, channel) in bindings)
            channel.Add(track.Sample(time), weight);
    }

    /// <summary>Remembers the pose now shown as the one that <see cref="Apply"/> fades from.</summary>
    public void BeginFade()
    {
        foreach (var channel in _channels)
            channel.BeginFade();
    }

    public void Apply(float fade = 1)
    {
        // Switching an object on can start another clip of this player, so the list may grow.
        for (var i = 0; i < _channels.Count; i++)
            _channels[i].Apply(fade);
    }

    private (Track, Channel)[] Bind(Clip clip) => [.. clip.Tracks.Select(track => (track, Shared(track.Channel)))];

    private Channel Shared(Channel channel)
    {
        if (_channels.Find(known => known.Key.Equals(channel.Key)) is { } shared)
            return shared;

        _channels.Add(channel);
        return channel;
    }
}
