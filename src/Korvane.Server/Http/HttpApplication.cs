/*
 * Connects Kestrel to the API. A request from the local machine may ask for an HTML page, which is
 * served first; anything else goes through AnswerAsync, which checks the origin and host, reads
 * the whole body and calls Api.Answer. Refusals and failures become a status with a JSON message
 * there, so ProcessRequestAsync has one path for writing JSON.
 */
using System.Net;
using System.Text;
using System.Text.Json.Nodes;
using Microsoft.AspNetCore.Hosting.Server;
using Microsoft.AspNetCore.Http.Features;

namespace Korvane.Server.Http;

/// <summary>What Kestrel calls for each request: reads the body, asks the API and writes its answer or its refusal.</summary>
internal sealed class HttpApplication(Api api, ServerOptions options) : IHttpApplication<HttpContext>
{
    public HttpContext CreateContext(IFeatureCollection contextFeatures) => new DefaultHttpContext(contextFeatures);

    public void DisposeContext(HttpContext context, Exception? exception) { }

    public async Task ProcessRequestAsync(HttpContext context)
    {
        // A page request that is not local falls through to AnswerAsync, which answers it with
        // 403.
        if (IsLocal(context.Request) && Pages.For(context.Request) is { } page)
        {
            await WriteAsync(context.Response, "text/html; charset=utf-8", page);
            return;
        }

        var (status, answer) = await AnswerAsync(context.Request);
        context.Response.StatusCode = status;
        // The date comes from options.Time, so the header follows the clock that the server was
        // given.
        context.Response.Headers.Date = options.Time.GetUtcNow().ToString("R");
        await WriteAsync(context.Response, "application/json", answer.ToJsonString());
    }

    private static async Task WriteAsync(HttpResponse response, string contentType, string text)
    {
        // The length header counts bytes, not characters: "é" is one character but two bytes in
        // UTF-8, so the text is encoded before it is measured.
        var bytes = Encoding.UTF8.GetBytes(text);
        response.ContentType = contentType;
        response.ContentLength = bytes.Length;
        await response.Body.WriteAsync(bytes);
    }

    private static JsonObject Message(string text) => new() { ["message"] = text };

    /// <summary>
    /// Any web page can make a browser send requests to loopback. Those name the page as their origin, or else carry the
    /// page's own host name, which it has pointed here.
    /// </summary>
    private static bool IsLocal(HttpRequest request) =>
        request.Headers.Origin.Count == 0
        && (request.Host.Host.Equals("localhost", StringComparison.OrdinalIgnoreCase)
            || (IPAddress.TryParse(request.Host.Host, out var address) && IPAddress.IsLoopback(address)));

    private async Task<(int Status, JsonNode Answer)> AnswerAsync(HttpRequest request)
    {
        if (!IsLocal(request))
            return (StatusCodes.Status403Forbidden, Message("This server answers only programs on its own machine."));

        // Api.Answer is synchronous and takes the body as one block of memory, so the body is read
        // to its end first. A body that Kestrel rejects keeps the status that Kestrel chose.
        using var body = new MemoryStream();
        try
        {
            await request.Body.CopyToAsync(body);
        }
        catch (BadHttpRequestException error)
        {
            return (error.StatusCode, Message(error.Message));
        }

        try
        {
            return (StatusCodes.Status200OK, api.Answer(request, body.ToArray()));
        }
        catch (Refusal refusal)
        {
            // This handler must stand before the general one, or refusals would be reported as
            // server failures with status 500.
            return (refusal.Status, Message(refusal.Message));
        }
        catch (Exception error)
        {
            options.OnError?.Invoke(error);
            return (StatusCodes.Status500InternalServerError, Message($"The server has failed: {error.Message}"));
        }
    }
}
