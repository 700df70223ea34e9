using System.Text;
using System.Text.Json.Nodes;
using Microsoft.AspNetCore.Hosting.Server;
using Microsoft.AspNetCore.Http.Features;

namespace Korvane.Server.Http;

/// <summary>What Kestrel calls for each request: reads the body, asks the API and writes its answer or its refusal.</summary>
internal sealed class HttpApplication(Api api, ServerOptions options) : IHttpApplication<HttpContext>
{
    public HttpContext CreateContext(IFeatureCollection contextFeatures) => new DefaultHttpContext(contextFeatures);

    public void DisposeContext(HttpContext context, Exception? exception)
    {
    }

    public async Task ProcessRequestAsync(HttpContext context)
    {
        var (status, answer, now) = await AnswerAsync(context.Request);
        var bytes = Encoding.UTF8.GetBytes(answer.ToJsonString());
        var response = context.Response;
        response.StatusCode = status;
        response.Headers.Date = now.ToString("R");
        response.ContentType = "application/json";
        response.ContentLength = bytes.Length;
        await response.Body.WriteAsync(bytes);
    }

    private static JsonObject Message(string text) => new() { ["message"] = text };

    private async Task<(int Status, JsonNode Answer, DateTimeOffset Now)> AnswerAsync(HttpRequest request)
    {
        using var body = new MemoryStream();
        try
        {
            await request.Body.CopyToAsync(body);
        }
        catch (BadHttpRequestException error)
        {
            return (error.StatusCode, Message(error.Message), options.Time.GetUtcNow());
        }

        var now = options.Time.GetUtcNow();
        try
        {
            return (StatusCodes.Status200OK, api.Answer(request, body.ToArray(), (int)now.ToUnixTimeSeconds()), now);
        }
        catch (Refusal refusal)
        {
            return (refusal.Status, Message(refusal.Message), now);
        }
        catch (Exception error)
        {
            options.OnError?.Invoke(error);
            return (StatusCodes.Status500InternalServerError, Message($"The server has failed: {error.Message}"), now);
        }
    }
}
