namespace Korvane.Platform.Graphics;

/// <summary>Spreads the first pictures of models over frames: a window that opens may want a dozen of them at once.</summary>
internal sealed class FrameBudget
{
    private static readonly TimeSpan Share = TimeSpan.FromMilliseconds(16);

    private bool _isUnlimited;
    private bool _owesOne;
    private bool _hasAllowed;
    private bool _hasRefused;

    /// <summary>Whether this frame lacks a picture, or has used up its share with one.</summary>
    public bool IsExhausted => _hasRefused || _hasAllowed && !_isUnlimited && Frame.Spent >= Share;

    public void BeginFrame(bool isUnlimited)
    {
        _isUnlimited = isUnlimited;
        _owesOne = _hasRefused;
        _hasAllowed = _hasRefused = false;
    }

    /// <summary>After a frame that refused, the next pays for one whatever the time, so a slow machine gets them too.</summary>
    public bool TrySpend()
    {
        var allows = _isUnlimited || _owesOne || Frame.Spent < Share;
        _owesOne = false;
        _hasAllowed |= allows;
        _hasRefused |= !allows;
        return allows;
    }
}
