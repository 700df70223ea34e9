namespace Korvane.Services.StaticData;

public sealed class AvatarService : CatalogueService<AvatarService>
{
    /// <summary>The avatar that bots carry; the player is never offered it.</summary>
    public const string BotKey = "bot";

    public Dictionary<string, AvatarParameters> Avatars { get; } = [];

    public void PreloadResources()
    {
        foreach (var icon in VisualAssets.Named(Avatars.Values.Select(avatar => avatar.VisualParameters?.Icon)))
            ResourceManager.Load<Sprite>(icon);
    }

    protected override bool InitImpl() => Observe(ConfigEvents.Avatars, OnDeathsFxData);

    protected override void CleanupImpl() => CleanupAvatarsData();

    private void OnDeathsFxData(Notification<ConfigEvents> notification)
    {
        CleanupAvatarsData();
        Avatars.AddAll(notification.Records(AvatarParameters.Parse), avatar => avatar.Id);
    }

    private void CleanupAvatarsData() => Avatars.Clear();
}

public sealed record AvatarParameters(string Id, Avatars.VisualParameters? VisualParameters)
{
    public static AvatarParameters Parse(JsonObject json) =>
        new(json.Identifier("id"), json.Record("visual", Avatars.VisualParameters.Parse));
}
