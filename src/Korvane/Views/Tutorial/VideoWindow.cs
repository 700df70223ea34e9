/*
 * Shows one film, looked up by the id given at opening, and holds back the close button until the
 * film's length has passed. OnShow sets up the layout, loads a clip or an animated scene and
 * records its length in _timeLeft, and then OnPlay starts it and sets _isClosePending. From there
 * OnUpdate counts the time down and reveals the button. OnHide drops what was loaded.
 */
namespace Korvane.Views;

/// <summary>Plays a clip or an animated scene, and can be closed once that has played through.</summary>
public class VideoWindow : BoundWindow<VideoLayout>
{
    public const string AnimationState = "Animation";

    private string? _videoId;
    private VideoType _type;
    private SceneObject? _scene;
    private Animator? _animator;
    private bool _isClosePending;
    /// <summary>
    /// Counts down from the film's length. In a new window with nothing to load it is 0: the first
    /// update takes it below zero and the second reveals the close button, so the player isn't
    /// stuck.
    /// </summary>
    private double _timeLeft;

    /// <summary>
    /// OnClose is virtual, so the button runs a derived window's override.
    /// </summary>
    protected override (Button, Action)[] Bindings => [(Layout.CloseButton, OnClose), (Layout.PlayButton, OnPlay)];

    protected override bool HidesHud => false;

    protected override string GetPrefabPath() => ResourcesList.UiVideoWindow;

    protected override void OnInit(SceneObject template, object?[] args) => _videoId = args.FirstOrDefault() as string;

    protected override void OnShow()
    {
        var video = VideoStaticService.Instance.GetParameters(_videoId);
        if (video is null)
            Log.Error($"There is no video \"{_videoId}\".");

        Layout.Title.Text = video?.Title ?? "";
        // An unknown id counts as an animation. _animator is then null, and OnPlay starts nothing
        // but still arms the countdown.
        _type = video?.Type ?? VideoType.Animation;
        Layout.Animation.Active = _type == VideoType.Animation;
        Layout.Video.Active = _type == VideoType.Video;
        base.OnShow();
        Layout.CloseButton.Owner.Active = false;

        if (video is { Type: VideoType.Video, Path: { Length: > 0 } clip })
            InitVideo(clip);
        else if (video is { Type: VideoType.Animation, Path: { Length: > 0 } scene })
            InitAnimation(scene);

        OnPlay();
    }

    protected override void OnUpdate(float dt)
    {
        if (!_isClosePending)
            return;

        if (_timeLeft >= 0)
        {
            _timeLeft -= dt;
            return;
        }

        Layout.CloseButton.Owner.Active = true;
        _isClosePending = false;
    }

    protected override void OnHide()
    {
        base.OnHide();

        // The layout goes back to its pool, and must not show this film under the next one.
        _scene?.Destroy();
        _scene = null;
        _animator = null;
        Layout.VideoPlayer.Clip = null;
    }

    protected virtual void OnClose() => Close();

    private void OnPlay()
    {
        if (_type == VideoType.Video)
            Layout.VideoPlayer.Play();
        else
            _animator?.Play(AnimationState);

        Layout.PlayButton.Owner.Active = false;
        _isClosePending = true;
    }

    private void InitVideo(string path)
    {
        var player = Layout.VideoPlayer;
        player.TargetTexture.Release();
        player.Clip = Assets.Require<VideoClip>(path);
        player.Time = 0;
        player.Prepare();
        _timeLeft = player.Length;
    }

    private void InitAnimation(string path)
    {
        _scene = Assets.Require<Template>(path).Instantiate(Layout.Animation);
        _animator = _scene.Find<Animator>();
        // Only the first clip's length counts; a missing animator or an empty clip list leaves
        // _timeLeft alone.
        if (_animator?.Clips is [var clip, ..])
            _timeLeft = clip.Length;
    }
}
