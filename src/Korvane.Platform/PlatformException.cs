namespace Korvane.Platform;

/// <summary>This machine cannot show the game. The message is one line, fit for the player.</summary>
public sealed class PlatformException(string message, Exception? cause = null) : Exception(message, cause);
