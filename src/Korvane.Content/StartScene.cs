using Korvane.Content.Interface;
using Korvane.Content.Sounds;

namespace Korvane.Content;

/// <summary>What lives for the whole run. Instantiating it starts the game.</summary>
public static class StartScene
{
    /// <param name="serverUrl">The game server, which also serves the routing document and takes the analytics.</param>
    public static Template Template(string serverUrl) => Template(AuthoredSettings.Load(serverUrl));

    public static Template Template(GameSettings settings) => new("Application", () =>
    {
        var ui = UiRoot.Build();
        var sounds = GameSounds.CreateLayout();
        return new SceneObject()
            .With(new CoroutineObject())
            .With(new AttributionInit())
            .With(new GameApplication(ui.Get<UiLayout>(), sounds, settings))
            .Holding(new SceneObject("Sounds").With(sounds), ui);
    });
}
