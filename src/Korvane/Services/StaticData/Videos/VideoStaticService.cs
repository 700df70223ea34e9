/*
 * Indexes the video records of the last post by id, emptying the index before each refill so that
 * dropped videos disappear.
 */
namespace Korvane.Services.StaticData;

public sealed class VideoStaticService : CatalogueService<VideoStaticService>
{
    private readonly Dictionary<string, VideoParameters> _videoById = [];

    /// <summary>
    /// A null or empty id gives null without a lookup, so callers can pass an optional id straight
    /// in.
    /// </summary>
    public VideoParameters? GetParameters(string? id) => string.IsNullOrEmpty(id) ? null : _videoById.Find(id);

    protected override bool InitImpl() => Observe(ConfigEvents.Video, OnVideoData);

    protected override void CleanupImpl() => _videoById.Clear();

    private void OnVideoData(Notification<ConfigEvents> notification)
    {
        CleanupImpl();
        _videoById.AddAll(notification.Records(VideoParameters.Parse), video => video.Id);
    }
}
