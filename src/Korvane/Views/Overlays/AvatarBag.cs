namespace Korvane.Views;

/// <summary>Deals faces at random, so that none comes back before the others have been shown.</summary>
public sealed class AvatarBag
{
    private readonly List<Sprite> _avatars = [];

    /// <summary>How many at the front of the list may still be drawn; those drawn go to its end.</summary>
    private int _avatarCount;

    public void Fill(IEnumerable<Sprite> avatars)
    {
        _avatars.Clear();
        _avatars.AddRange(avatars);
        _avatarCount = _avatars.Count;
    }

    /// <summary>Null from an empty bag.</summary>
    public Sprite? Draw()
    {
        if (_avatars.Count == 0)
            return null;

        var index = Rng.Range(0, _avatarCount);
        var avatar = _avatars[index];
        _avatars.RemoveAt(index);
        _avatars.Add(avatar);

        // A new round leaves out the face that is showing.
        if (--_avatarCount <= 0)
            _avatarCount = _avatars.Count - 1;
        return avatar;
    }
}
