using System.Globalization;
using System.Text.Json;

namespace Korvane.Services.Network;

public sealed class NetworkResponse : INetworkResponse
{
    public const string UnknownErrorMsg = "Unknown Error";
    public const string NetworkErrorMsg = "Network Error";
    public const string UnreadableErrorMsg = "The server's answer could not be read.";

    // A repeated key would pass the parser and throw later, in the middle of whoever reads the object.
    private static readonly JsonDocumentOptions Strict = new() { AllowDuplicateProperties = false };

    private JsonNode? _data;

    public NetworkResponse() { }

    public NetworkResponse(IReadOnlyDictionary<string, string>? headers, long httpCode, string? text) =>
        UpdateResponse(headers, httpCode, text);

    public NetworkResponse(HttpExchange exchange) : this(exchange.ResponseHeaders, exchange.StatusCode, exchange.Text) { }

    public ErrorType Error { get; private set; }
    public string? ErrorMsg { get; private set; }
    public int ServerTime { get; private set; }
    public NetworkResponseApplicationStatuses ServerApplicationStatus { get; private set; }
    public long HttpCode { get; private set; }
    public string? DataAsText { get; private set; }

    /// <summary>The parsed body; null when it is blank or not JSON.</summary>
    public JsonNode? Data => _data;

    public JsonObject DataAsJson => Data as JsonObject ?? [];
    public JsonArray DataAsJsonArray => Data as JsonArray ?? [];

    public void UpdateResponse(IReadOnlyDictionary<string, string>? headers, long httpCode, string? text)
    {
        if (headers is not null)
            ReadHeaders(headers);

        DataAsText = text;
        HttpCode = httpCode;
        var isReadable = TryParse(text, out _data);
        Error = httpCode switch
        {
            >= 200 and < 400 => isReadable ? ErrorType.Ok : ErrorType.Unknown,
            503 => ErrorType.ServerIsBusy,
            502 => ErrorType.BadGateWay,
            401 => ErrorType.Authentication,
            < 0 => ErrorType.Network,
            >= 500 and < 600 => ErrorType.Server,
            >= 400 and < 500 => ErrorType.Client,
            _ => ErrorType.Unknown,
        };

        if (Error == ErrorType.Network)
            ErrorMsg = NetworkErrorMsg;
        else if (Error != ErrorType.Ok)
            ErrorMsg = httpCode is >= 200 and < 400 ? UnreadableErrorMsg : MessageOfBody();
    }

    private static bool TryParse(string? text, out JsonNode? data)
    {
        data = null;
        try
        {
            if (string.IsNullOrWhiteSpace(text))
                return true;

            // Strings are decoded only when they are read, and half a surrogate pair throws then. Writing reads them all.
            var parsed = JsonNode.Parse(text, documentOptions: Strict);
            if (text.Contains(@"\ud", StringComparison.OrdinalIgnoreCase))
                _ = parsed?.ToJsonString();

            data = parsed;
            return true;
        }
        catch (Exception error) when (error is JsonException or InvalidOperationException)
        {
            return false;
        }
    }

    private void ReadHeaders(IReadOnlyDictionary<string, string> headers)
    {
        if (headers.TryGetValue("Date", out var date)
            && DateTimeOffset.TryParse(date, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal, out var moment)
            && moment.ToUnixTimeSeconds() is > 0 and <= int.MaxValue and var seconds)
        {
            ServerTime = (int)seconds;
        }

        if (headers.TryGetValue("User-ApplicationStatus", out var status))
            ServerApplicationStatus = Enum.TryParse(status, out NetworkResponseApplicationStatuses parsed) ? parsed : default;
    }

    private string MessageOfBody() => Data switch
    {
        JsonObject body => body["message"]?.ToString() ?? UnknownErrorMsg,
        _ => string.IsNullOrEmpty(DataAsText) ? UnknownErrorMsg : DataAsText,
    };
}
