namespace Korvane.Tests.Windows;

internal static class Preparing
{
    extension(TestGame game)
    {
        /// <summary>The object on the model stage of the current scene.</summary>
        public SceneObject? ModelOnStage => RenderObjectLayout.OfCurrentScene?.Object;

        /// <summary>Replaces a section of the game's parameters, on the client alone.</summary>
        public void Configure(ConfigEvents section, string json) =>
            ConfigService.Instance.NotificationCenter.PostNotification(section, JsonNode.Parse(json));

        /// <summary>Sets an amount on the server and lets the game learn of it.</summary>
        public void Hold(string itemId, int amount)
        {
            game.EditAccount(player => player.Wallet[itemId] = amount);
            game.Synchronise();
        }
    }
}
