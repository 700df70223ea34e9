using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Korvane.Engine;

/// <summary>Local key-value storage. It is saved on request, on a pause and at quit.</summary>
public static class Preferences
{
    private const string FileName = "preferences.json";

    private static readonly JsonDocumentOptions Strict = new() { AllowDuplicateProperties = false };

    private static JsonObject _values = [];
    private static volatile bool _changed;

    /// <summary>Ends once the disk holds all that has been saved so far.</summary>
    public static Task Writing { get; private set; } = Task.CompletedTask;

    public static bool Has(string key) => _values.ContainsKey(key);

    public static int GetInt(string key, int fallback = 0) => Get(key, fallback);

    public static float GetFloat(string key, float fallback = 0) => Get(key, fallback);

    public static string GetString(string key, string fallback = "") => Get(key, fallback);

    public static void SetInt(string key, int value) => Set(key, value);

    public static void SetFloat(string key, float value) => Set(key, value);

    public static void SetString(string key, string value) => Set(key, value);

    public static void Delete(string key) => _changed |= _values.Remove(key);

    /// <summary>Does not wait for the disk, which may stall.</summary>
    public static void Save()
    {
        if (!_changed)
            return;

        _changed = false;
        var content = Encoding.UTF8.GetBytes(_values.ToJsonString());
        Writing = Writing.ContinueWith(_ => Write(content), TaskScheduler.Default);
    }

    /// <summary>Returns once everything is on the disk, for as long as that takes.</summary>
    public static void Finish()
    {
        // What could not be written counts as changed again, and this is its last chance.
        Writing.Wait();
        Save();
        Writing.Wait();
    }

    internal static void Load()
    {
        _values = [];
        _changed = false;
        try
        {
            if (DataFolder.Read(FileName) is { } stored)
                _values = JsonNode.Parse(Encoding.UTF8.GetString(stored), null, Strict) as JsonObject ?? [];
        }
        catch (Exception exception) when (exception is JsonException or IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The preferences are unreadable and start afresh: {exception.Message}");
        }
    }

    private static void Write(byte[] content)
    {
        try
        {
            DataFolder.Write(FileName, content);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            _changed = true;
            Log.Error($"The preferences could not be saved: {exception.Message}");
        }
    }

    private static T Get<T>(string key, T fallback) =>
        _values[key] is JsonValue stored && stored.TryGetValue(out T? value) ? value : fallback;

    private static void Set(string key, JsonNode value)
    {
        _values[key] = value;
        _changed = true;
    }
}
