/*
 * Mixed helpers: encryption of local caches, the device id, the build's version, and small
 * calculations. Encryption and decryption both get their cipher from CreateCipher, whose key and
 * IV come from a packaged file read once, when the class is initialized. The device id is cached
 * in a static field until an update is asked for or the runtime resets. SaveVersion writes the
 * revision file that LoadVersion later reads from the package.
 */
using System.Net.Sockets;
using System.Security.Cryptography;
using System.Text;
using System.Text.RegularExpressions;
using System.Text.Unicode;

namespace Korvane.Utilities;

public static partial class Utils
{
    private const string CipherFile = "settings/cipher.json";
    private const string RevisionFile = "Data/revision.json";

    /// <summary>
    /// Null when the file is missing or is no object. The class still loads then, and the version
    /// and id helpers work, but CreateCipher throws.
    /// </summary>
    private static readonly JsonObject? Cipher =
        JsonUtils.JsonFromStreamingAssets(CipherFile, out JsonObject? json) ? json : null;

    private static string? _cacheDeviceIdKey;

    static Utils() => Runtime.OnReset(() => _cacheDeviceIdKey = null);

    /// <summary>
    /// The property's own name is the key in the JSON file, so renaming the property changes what
    /// is looked up.
    /// </summary>
    private static string Key => Cipher.GetValue<string>(nameof(Key)) ?? "";

    private static string Iv => Cipher.GetValue<string>(nameof(Iv)) ?? "";

    /// <summary>AES-256 in CBC mode with PKCS7 padding and no header: the format of the local caches.</summary>
    public static byte[] EncryptStringToBytes(string? plainText)
    {
        ArgumentException.ThrowIfNullOrEmpty(plainText);
        using var aes = CreateCipher();
        return aes.EncryptCbc(Encoding.UTF8.GetBytes(plainText), aes.IV);
    }

    /// <exception cref="CryptographicException">The bytes are damaged, or were written under another key.</exception>
    public static string DecryptStringFromBytes(byte[]? cipherText)
    {
        if (cipherText is null or [])
            throw new ArgumentException("There is nothing to decrypt.", nameof(cipherText));

        using var aes = CreateCipher();
        // Throws by itself when the length is no multiple of 16 bytes or the padding is wrong; the
        // check below covers damage that leaves the padding intact.
        var plain = aes.DecryptCbc(cipherText, aes.IV);

        // A damaged block decrypts to noise, which could otherwise pass for part of a JSON string.
        return Utf8.IsValid(plain) ? Encoding.UTF8.GetString(plain) : throw new CryptographicException("The text is damaged.");
    }

    /// <summary>The only key to the player's account: never log it.</summary>
    public static string GetDeviceId(bool needUpdate = false) =>
        needUpdate || string.IsNullOrEmpty(_cacheDeviceIdKey) ? UpdateDeviceId() : _cacheDeviceIdKey;

    /// <summary>
    /// Reads the device's id again and replaces the cached one, whatever it was.
    /// </summary>
    public static string UpdateDeviceId() => _cacheDeviceIdKey = GetCurrentDeviceId();

    /// <summary>
    /// An id that already has the form of a GUID is kept as it is, letter case included; another is
    /// cut into that form.
    /// </summary>
    public static string GetCurrentDeviceId() => StringIsGuid(Device.UniqueId) ? Device.UniqueId : StringToGuid(Device.UniqueId);

    public static bool StringIsGuid(string text) => GuidPattern().IsMatch(text);

    /// <summary>
    /// Puts hyphens after 8, 12, 16 and 20 characters and drops those past 32, so a 40-character id
    /// loses its last 8. Ids shorter than 32 come back unchanged. The characters themselves are not
    /// checked.
    /// </summary>
    public static string StringToGuid(string text) =>
        text.Length < 32 ? text : $"{text[..8]}-{text[8..12]}-{text[12..16]}-{text[16..20]}-{text[20..32]}";

    public static JsonObject LoadVersion() =>
        JsonUtils.JsonFromStreamingAssets(RevisionFile, out JsonObject? json)
            ? json
            : throw new InvalidDataException($"{RevisionFile} is missing or is no JSON object.");

    /// <summary>
    /// Gives, for example, "1.2.0_34(567)", or null when one of the three keys is absent. A missing
    /// file throws from LoadVersion instead.
    /// </summary>
    public static string? GetVersionString()
    {
        var json = LoadVersion();
        return json.TryGetValue("version", out string? version)
            && json.TryGetValue("version_code", out int code)
            && json.TryGetValue("revision", out int revision)
                ? $"{version}_{code}({revision})"
                : null;
    }

    /// <summary>For a release build, run from the repository's root.</summary>
    public static void SaveVersion(string version, int versionCode, int revision, string contentFolder = "content") =>
        JsonUtils.SaveForFile(
            new JsonObject { ["version"] = version, ["version_code"] = versionCode, ["revision"] = revision },
            Path.Combine(contentFolder, RevisionFile));

    /// <summary>One unit of hard currency for each started minute; the last moments are free.</summary>
    public static int GetFinishNowCost(float secondsLeft) =>
        secondsLeft < StaticDataService.Instance.StaticParametersService.FinishNowFreeBorder
            ? 0
            : Maths.CeilToInt(secondsLeft / 60);

    public static Guid GetUuid() => Guid.NewGuid();

    /// <summary>
    /// The first IPv4 address in the device's list, or an empty text when it has none.
    /// </summary>
    public static string GetIp() => Device.Info.HostAddresses
        .FirstOrDefault(address => address.AddressFamily == AddressFamily.InterNetwork)?.ToString() ?? "";

    /// <summary>
    /// True only when all bits of the flag are set: mask 6 contains 2 but not 3, since 6 &amp; 3 is
    /// 2. A flag of 0 is present in any mask.
    /// </summary>
    public static bool IsFlagPresent<T>(T mask, T flag) where T : IBinaryInteger<T> => (mask & flag) == flag;

    /// <summary>
    /// Starts at p0 for t = 0 and ends at p2 for t = 1, while p1 only pulls the curve. At t = 0.5
    /// the weights are 0.25, 0.5 and 0.25. A t outside 0 to 1 is not clamped and runs past the
    /// ends.
    /// </summary>
    public static Vector3 CalculateQuadraticBezierPoint(float t, Vector3 p0, Vector3 p1, Vector3 p2) =>
        (1 - t) * (1 - t) * p0 + 2 * (1 - t) * t * p1 + t * t * p2;

    /// <summary>
    /// The caller disposes of the result. The key's text must be 32 bytes in UTF-8 for AES-256 and
    /// the IV's 16; Aes rejects lengths it does not support when they are assigned.
    /// </summary>
    private static Aes CreateCipher()
    {
        ArgumentException.ThrowIfNullOrEmpty(Key);
        var aes = Aes.Create();
        (aes.Key, aes.IV) = (Encoding.UTF8.GetBytes(Key), Encoding.UTF8.GetBytes(Iv));
        return aes;
    }

    /// <summary>
    /// Ends in \z and not $, which would also accept a line break after the id.
    /// </summary>
    [GeneratedRegex(@"^\{?[0-9a-f]{8}(-[0-9a-f]{4}){3}-[0-9a-f]{12}\}?\z", RegexOptions.IgnoreCase)]
    private static partial Regex GuidPattern();
}
