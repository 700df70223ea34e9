using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;

namespace Korvane.Server.Data;

/// <summary>A document that clients cache by its hash: the game parameters or the texts.</summary>
internal sealed class SharedDocument
{
    public SharedDocument(JsonObject data)
    {
        Text = data.ToJsonString();
        Hash = Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(Text)));
    }

    public string Text { get; }

    public string Hash { get; }

    /// <summary>The document's part of an answer; the hash alone for a client that has it already.</summary>
    public JsonObject PartFor(string? clientHash) => clientHash == Hash
        ? new() { ["hash"] = Hash }
        : new() { ["hash"] = Hash, ["data"] = JsonNode.Parse(Text) };
}
