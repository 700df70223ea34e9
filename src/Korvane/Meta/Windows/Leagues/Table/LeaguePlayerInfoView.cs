/*
 * Draws one row of the league table on a pooled instance, which the view holds from its
 * constructor until Cleanup. SetState puts the row into a zone at once, while ChangeColor fades
 * from that zone's background to another. Both go through ShowBack, which switches a background on
 * but none off, so that two can overlap during a fade.
 */
namespace Korvane.Meta.Windows.Leagues;

/// <summary>The zone of a row: promotion, neither, or relegation.</summary>
public enum LeaguePlayerState
{
    Increase,
    Normal,
    Decrease,
}

public sealed class LeaguePlayerInfoLayout : Behaviour
{
    public required Label Place { get; init; }
    public required Label Name { get; init; }
    public required Label leagueDefencePower { get; init; }
    public required Label Stars { get; init; }

    public required SceneObject GreenBack { get; init; }
    public required SceneObject YellowBack { get; init; }
    public required SceneObject RedBack { get; init; }

    // These are faded, never tinted: the colour must be in their sprites.
    public required Image GreenBackImage { get; init; }
    public required Image YellowBackImage { get; init; }
    public required Image RedBackImage { get; init; }
}

/// <summary>A row of the league table.</summary>
public sealed class LeaguePlayerInfoView : View
{
    private static readonly Color White = Color.White;
    /// <summary>
    /// The same colour with no alpha, so that a fade changes opacity and not hue.
    /// </summary>
    private static readonly Color WhiteTransparent = Color.White.WithAlpha(0);

    private TweenSequence? _sequence;
    /// <summary>
    /// Marks that the instance has gone back to the pool and must not be released again.
    /// </summary>
    private bool _released;

    /// <param name="place">Counted from 1.</param>
    public LeaguePlayerInfoView(LeaguePlayerParameters playerParameters, SceneObject parent, int place, bool isCurrentPlayer)
    {
        Place = place;
        IsCurrentPlayer = isCurrentPlayer;
        // The player's own row comes from a different prefab, and so from a different pool.
        Layout = ResourceManager.PoolOf(isCurrentPlayer ? ResourcesList.UiLeaguePlayerMe : ResourcesList.UiLeaguePlayerNotMe)
            .Take<LeaguePlayerInfoLayout>(parent);
        // A pooled instance may come back still enlarged, when its flight was cut short.
        Layout.Owner.LocalScale = Vector3.One;
        Layout.Place.Text = place.ToString();
        Layout.Name.Text = playerParameters.NickName;
        Layout.leagueDefencePower.Text = playerParameters.LeagueDefencePower.ToString();
        Layout.Stars.Text = playerParameters.Stars.ToString();
    }

    public LeaguePlayerInfoLayout Layout { get; }

    public int Place { get; }

    public bool IsCurrentPlayer { get; }

    public LeaguePlayerState State { get; private set; }

    public override void Init() { }

    public override void Update(float dt) { }

    public override void Cleanup()
    {
        // By a second call, the instance may be serving another row.
        if (_released)
            return;

        _released = true;
        // Stopped before the release, or the fade would go on colouring an instance that is back
        // in the pool.
        _sequence?.Kill();
        ResourceManager.Release(Layout.Owner);
    }

    public void SetState(LeaguePlayerState state)
    {
        // All go off first, because ShowBack leaves the others as they are and a reused instance
        // may have any of them on.
        Layout.GreenBack.Active = Layout.YellowBack.Active = Layout.RedBack.Active = false;
        ShowBack(state, White);
        State = state;
    }

    /// <summary>Fades to the background of another zone. <see cref="State"/> stays as it is.</summary>
    public void ChangeColor(LeaguePlayerState to, float startDelay)
    {
        // Within the same zone, both tweens would work on one image and pull it opposite ways.
        if (to == State)
            return;

        // The table shrinks a landed row over the same time, so the fade and the shrinking end
        // together.
        var duration = GameApplication.Instance.GameSettings.MetaVisualSettings.LeagueChangePositionScaleOutDelay;
        _sequence?.Kill();
        // Both ShowBack calls run now, not after the delay: the new background is active but
        // transparent while the row waits. Then one fades out as the other fades in.
        _sequence = new TweenSequence()
            .AppendInterval(startDelay)
            .Append(ShowBack(State, White).TweenColor(WhiteTransparent, duration))
            .Join(ShowBack(to, WhiteTransparent).TweenColor(White, duration));
    }

    private Image ShowBack(LeaguePlayerState state, Color color)
    {
        // Any state besides the two named gets the yellow background.
        var (back, image) = state switch
        {
            LeaguePlayerState.Increase => (Layout.GreenBack, Layout.GreenBackImage),
            LeaguePlayerState.Decrease => (Layout.RedBack, Layout.RedBackImage),
            _ => (Layout.YellowBack, Layout.YellowBackImage),
        };
        back.Active = true;
        image.Color = color;
        return image;
    }
}
