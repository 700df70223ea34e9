namespace Korvane.Services.Network;

/// <summary>A document with the server's hash of it: {"hash", "data"}, in an answer or in an encrypted cache file.</summary>
internal sealed record HashedDocument(string? Hash, JsonObject Data)
{
    /// <summary>Null when the part only acknowledges the document that the client holds; throws when it is malformed.</summary>
    public static HashedDocument? From(JsonObject? part)
    {
        var hasHash = part.TryGetValue("hash", out string? hash);
        var data = part.GetValue<JsonObject>("data");
        return hasHash && data is not null ? new HashedDocument(hash, data) : null;
    }

    /// <summary>Null for a file that is missing or damaged in any way: the server will send the document again.</summary>
    public static HashedDocument? ReadCache(string path)
    {
        try
        {
            return From(JsonNode.Parse(Utils.DecryptStringFromBytes(File.ReadAllBytes(path))) as JsonObject);
        }
        catch (Exception)
        {
            return null;
        }
    }

    public static void WriteCache(string path, JsonObject part)
    {
        try
        {
            DataFolder.WriteFile(path, Utils.EncryptStringToBytes(part.ToJsonString()));
        }
        catch (Exception)
        {
            // The document stays in memory, and the next start fetches it again.
        }
    }
}
