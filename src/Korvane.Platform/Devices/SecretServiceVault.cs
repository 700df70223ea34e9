/*
 * Keeps one secret as an item in the desktop's keyring, reached by blocking calls on the session
 * bus. Load searches by attributes and then fetches the secret of the first match; Save creates
 * the item or replaces the one with the same attributes. Both pass the path of a session, which is
 * opened at first use and kept for later calls. Bus failures reach the caller as IOException.
 */
using Tmds.DBus.Protocol;

namespace Korvane.Platform.Devices;

/// <summary>The data folder's item in the default keyring. A locked keyring fails; the player is not prompted.</summary>
public sealed class SecretServiceVault(SessionBus bus, string dataDirectory) : ISecretVault
{
    private const string BusName = "org.freedesktop.secrets";
    private const string ItemInterface = "org.freedesktop.Secret.Item";
    /// <summary>
    /// The path the service gives in place of an item when it would first have to prompt the
    /// player.
    /// </summary>
    private const string NoObject = "/";

    private static readonly BusTarget Service = new(BusName, "/org/freedesktop/secrets", "org.freedesktop.Secret.Service");

    private static readonly BusTarget DefaultCollection =
        new(BusName, "/org/freedesktop/secrets/aliases/default", "org.freedesktop.Secret.Collection");

    /// <summary>
    /// Search and save share these attributes, so Load finds what Save stored. The folder is among
    /// them, which gives each data folder its own item.
    /// </summary>
    private readonly Dict<string, string> _attributes = new() { ["application"] = "korvane", ["data-folder"] = dataDirectory };

    /// <summary>
    /// If opening fails, the field stays null and the next use tries again.
    /// </summary>
    private string Session => field ??= OpenSession();

    public byte[]? Load()
    {
        // The reply lists unlocked items first and locked ones after. Only the first list is read,
        // so a locked item gives null, like a missing one.
        var unlocked = bus.Call(Service, "SearchItems", "a{ss}", WriteAttributes, (ref reader) => reader.ReadArrayOfObjectPath());
        if (unlocked is not [var item, ..])
            return null;

        var session = Session;
        var target = new BusTarget(BusName, item.ToString(), ItemInterface);
        return bus.Call(target, "GetSecret", "o", (ref writer) => writer.WriteObjectPath(session), ReadSecret);
    }

    public void Save(byte[] secret)
    {
        // Fetched before the call, since WriteItem runs while a message is being composed and
        // would otherwise start another blocking call inside it.
        var session = Session;
        var item = bus.Call(DefaultCollection, "CreateItem", "a{sv}(oayays)b", WriteItem, ReadPath);
        if (item == NoObject)
            throw new IOException("The keyring is locked.");

        void WriteItem(ref MessageWriter writer)
        {
            writer.WriteDictionary(new Dictionary<string, VariantValue>
            {
                [$"{ItemInterface}.Label"] = "Korvane sign-in",
                [$"{ItemInterface}.Attributes"] = _attributes.AsVariantValue(),
            });
            writer.WriteStructureStart();
            writer.WriteObjectPath(session);
            writer.WriteArray(Array.Empty<byte>());
            writer.WriteArray(secret);
            writer.WriteString("text/plain");
            writer.WriteBool(true); // Replace the item with the same attributes.
        }
    }

    private static string ReadPath(ref Reader reader) => reader.ReadObjectPathAsString();

    /// <summary>
    /// The fields come in the order that WriteItem writes them: session, parameters, secret,
    /// content type. The first two are read only to get past them, and the last is left unread.
    /// </summary>
    private static byte[] ReadSecret(ref Reader reader)
    {
        reader.AlignStruct();
        reader.ReadObjectPath();
        reader.ReadArrayOfByte();
        return reader.ReadArrayOfByte();
    }

    // "plain" is about the way over the user's own bus; the keyring encrypts what it stores either way.
    private string OpenSession() => bus.Call(
        Service,
        "OpenSession",
        "sv",
        (ref writer) =>
        {
            writer.WriteString("plain");
            writer.WriteVariantString("");
        },
        (ref reader) =>
        {
            // The reply puts a variant before the session's path, so it must be read first.
            reader.ReadVariantValue();
            return ReadPath(ref reader);
        });

    private void WriteAttributes(ref MessageWriter writer)
    {
        var start = writer.WriteDictionaryStart();
        foreach (var (name, value) in _attributes)
        {
            writer.WriteDictionaryEntryStart();
            writer.WriteString(name);
            writer.WriteString(value);
        }

        writer.WriteDictionaryEnd(start);
    }
}
