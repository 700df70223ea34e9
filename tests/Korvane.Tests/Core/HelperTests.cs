/*
 * Covers the helpers that work without a running game: reading JSON values, dates and files,
 * encrypting text, and passing notifications. The JSON tests wrap a literal under "key" with
 * Holding and read it back through the extension methods. The notification test uses Listener
 * objects that write to a shared list and can change the hub while it is calling them.
 */
using System.Security.Cryptography;

namespace Korvane.Tests.Core;

public sealed class HelperTests
{
    /// <summary>
    /// Halves go to the even neighbour, so 2.5 becomes 2 and 3.5 becomes 4. The text of a JSON true
    /// is "True", as .NET spells it.
    /// </summary>
    [Theory]
    [InlineData("\"5\"", 5)]
    [InlineData("2.5", 2)]
    [InlineData("3.5", 4)]
    [InlineData("true", 1)]
    [InlineData("5000000000", 5_000_000_000L)]
    [InlineData("\"1.5\"", 1.5f)]
    [InlineData("2", true)]
    [InlineData("\"FALSE\"", false)]
    [InlineData("12", "12")]
    [InlineData("true", "True")]
    public void A_present_value_is_converted<T>(string json, T expected) =>
        Assert.Equal(expected, Holding(json).GetValue<T>("key"));

    /// <summary>
    /// 5,000,000,000 is above the int limit of 2,147,483,647 and must throw, not wrap round. The
    /// differing exceptions share SystemException as their base.
    /// </summary>
    [Theory]
    [InlineData("null")]
    [InlineData("\"five\"")]
    [InlineData("5000000000")]
    [InlineData("[]")]
    public void A_present_value_that_is_no_integer_throws(string json) =>
        Assert.ThrowsAny<SystemException>(() => Holding(json).GetValue<int>("key"));

    [Fact]
    public void An_absent_value_falls_back_and_a_null_is_present()
    {
        // Keys are case-sensitive, so "KEY" is absent and gives the default.
        Assert.Equal(0, Holding("1").GetValue<int>("KEY"));
        Assert.Null(JsonUtils.GetValue<string>(null, "key"));
        Assert.True(Holding("null").TryGetValue("key", out string? text) && text is null);
        Assert.Throws<InvalidCastException>(() => Holding("[]").GetValue<JsonObject>("key"));
        // This node holds a .NET float rather than parsed text, a separate case for the
        // conversion; 2.6 is rounded, not cut, to 3.
        Assert.Equal(3, new JsonObject { ["built"] = 2.6f }.GetValue<int>("built"));

        var point = Holding("""{"x": 1, "y": "2"}""");
        // The point has no z, and then the whole Vector3 is zero instead of (1, 2, 0).
        Assert.Equal((new Vector2(1, 2), Vector3.Zero), (point.GetVector2("key"), point.GetVector3("key")));
    }

    /// <summary>
    /// A name in the wrong case, a number written with a fraction and a null all end as 0 without
    /// an exception.
    /// </summary>
    [Theory]
    [InlineData("\"PredictSoft\"", 2)]
    [InlineData("\"predictsoft\"", 0)]
    [InlineData("77", 77)]
    [InlineData("2.0", 0)]
    [InlineData("null", 0)]
    public void An_enumeration_is_read_by_exact_name_or_by_integer(string json, int expected) =>
        Assert.Equal((UiEvents)expected, Holding(json).GetEnum<UiEvents>("key"));

    /// <summary>
    /// 03:00 at +02:00 is 01:00 UTC, hence 3600. A text without a zone is taken as UTC: 2038-01-19
    /// 03:14:08 is second 2,147,483,648, one more than an int holds, so it is clamped. An
    /// unreadable text gives int.MinValue.
    /// </summary>
    [Theory]
    [InlineData("Thu, 01 Jan 1970 01:00:00 GMT", 3600)]
    [InlineData("1970-01-01 03:00:00 +02:00", 3600)]
    [InlineData("2038-01-19 03:14:08", int.MaxValue)]
    [InlineData("soon", int.MinValue)]
    public void A_date_text_becomes_clamped_unix_seconds(string date, int expected) =>
        Assert.Equal(expected, date.ConvertToUnixTimestamp());

    [Fact]
    public void A_saved_document_reads_back_and_is_held_against_a_schema()
    {
        var folder = Directory.CreateTempSubdirectory("korvane-");
        // The subfolder "new" does not exist yet, so saving has to create it.
        var path = Path.Combine(folder.FullName, "new", "schema.json");
        JsonUtils.SaveForFile(JsonNode.Parse("""{"properties": {"key": {"type": "integer"}}}""")!, path);

        // The file is valid JSON but holds an object, so asking for an array is answered with
        // false.
        Assert.False(JsonUtils.JsonFromFile(path, out JsonArray? _));
        Assert.True(JsonUtils.SchemaFromFile(path, out var schema));
        Assert.True(JsonUtils.JsonValidation(Holding("1"), schema, out _));
        Assert.False(JsonUtils.JsonValidation(Holding("true"), schema, out var errors));
        Assert.Contains(errors!, error => error.Contains("/key"));
        folder.Delete(recursive: true);
    }

    [Fact]
    public void The_cipher_pads_to_whole_blocks_and_refuses_nothing_and_damage()
    {
        var bytes = Utils.EncryptStringToBytes("sixteen letters!");

        // Sixteen letters fill one block, and the padding then adds a whole second one: 32 bytes.
        Assert.Equal((32, "sixteen letters!"), (bytes.Length, Utils.DecryptStringFromBytes(bytes)));
        Assert.Throws<ArgumentException>("plainText", () => Utils.EncryptStringToBytes(""));
        Assert.ThrowsAny<CryptographicException>(() => Utils.DecryptStringFromBytes(bytes[..^1]));

        // Away from the padding.
        bytes = Utils.EncryptStringToBytes(new string('a', 64));
        // By the same rule 64 letters make 80 bytes; the changed byte is in the first block and
        // the padding in the last.
        bytes[3] ^= 1;
        Assert.ThrowsAny<CryptographicException>(() => Utils.DecryptStringFromBytes(bytes));
    }

    [Fact]
    public void The_hub_calls_the_newest_first_and_never_an_observer_that_is_gone()
    {
        var hub = new NotificationCenter<UiEvents>();
        List<string> calls = [];
        var oldest = Listen("a");
        Listen("b");
        Listen("c").Then = () =>
        {
            hub.RemoveAllObserver(oldest);
            Listen("d");
        };

        // Nobody listens to PredictSoft, so this adds nothing. The first PredictXp reaches "c",
        // which removes "a" and adds "d", then "b"; "a" is skipped although it was registered when
        // the round began, and "d" has to wait. The second reaches "d", "c" and "b"; the further
        // "d" that "c" adds then is too late for that round.
        hub.PostNotification(UiEvents.PredictSoft);
        hub.PostNotification(UiEvents.PredictXp);
        hub.PostNotification(UiEvents.PredictXp);

        Assert.Equal(["c", "b", "d", "c", "b"], calls);

        Listener Listen(string name)
        {
            var listener = new Listener(name, calls);
            hub.AddObserver(listener.Hear, UiEvents.PredictXp);
            return listener;
        }
    }

    /// <summary>
    /// The literal goes in as it stands, so a JSON string must bring its own quotes.
    /// </summary>
    private static JsonObject Holding(string json) => JsonNode.Parse($$"""{"key": {{json}}}""")!.AsObject();

    private sealed class Listener(string name, List<string> calls)
    {
        public Action? Then { get; set; }

        public void Hear(Notification<UiEvents> _)
        {
            calls.Add(name);
            Then?.Invoke();
        }
    }
}
