namespace Korvane.Tests;

/// <summary>Parses JSON that is written with single quotes, which need no escaping in a string.</summary>
internal static class SingleQuoted
{
    public static JsonNode? NodeOf(string text) => JsonNode.Parse(text.Replace('\'', '"'));

    public static JsonObject JsonOf(string text) => Assert.IsType<JsonObject>(NodeOf(text));
}
