namespace Korvane.Platform.Graphics;

/// <summary>Spreads the first pictures of models over frames: a window that opens may want a dozen of them at once.</summary>
internal sealed class FrameBudget
{
    private static readonly TimeSpan Share = TimeSpan.FromMilliseconds(16);

    private bool _isUnlimited;
    private bool _owesOne;

    /// <summary>Whether this frame lacks a picture.</summary>
    public bool HasRefused { get; private set; }

    public void BeginFrame(bool isUnlimited)
    {
        _isUnlimited = isUnlimited;
        _owesOne = HasRefused;
        HasRefused = false;
    }

    /// <summary>After a frame that refused, the next allows one whatever the time, so a slow machine gets them too.</summary>
    public bool AllowsAnother()
    {
        var allows = _isUnlimited || _owesOne || Frame.Spent < Share;
        _owesOne = false;
        HasRefused |= !allows;
        return allows;
    }
}
