/*
 * Builds responses straight from a status code, a raw body and optional headers, with no server or
 * queue involved, and checks the error, message and application status read from them.
 */
namespace Korvane.Tests.Network;

public sealed class NetworkResponseTests
{
    /// <summary>
    /// On a success code an empty or blank body is fine, but one that can't be fully read turns the
    /// success into Unknown; a duplicate key or half of a surrogate pair is enough. On an error
    /// code the status still picks the error, and an unreadable body is shown raw as the message.
    /// Code -1 ignores its body altogether.
    /// </summary>
    [Theory]
    [InlineData(200, " ", ErrorType.Ok, null)]
    [InlineData(399, "[]", ErrorType.Ok, null)]
    [InlineData(200, "<html>", ErrorType.Unknown, NetworkResponse.UnreadableErrorMsg)]
    [InlineData(200, """{"a":1,"a":2}""", ErrorType.Unknown, NetworkResponse.UnreadableErrorMsg)]
    [InlineData(200, """{"a":["cut \ud83d"]}""", ErrorType.Unknown, NetworkResponse.UnreadableErrorMsg)]
    [InlineData(200, """{"\uDE81":1}""", ErrorType.Unknown, NetworkResponse.UnreadableErrorMsg)]
    [InlineData(500, """{"message":"cut \ud83d"}""", ErrorType.Server, """{"message":"cut \ud83d"}""")]
    [InlineData(500, """{"message":"whole \ud83d\ude81"}""", ErrorType.Server, "whole 🚁")]
    [InlineData(400, """{"message":"No fuel"}""", ErrorType.Client, "No fuel")]
    [InlineData(401, "{}", ErrorType.Authentication, "Unknown Error")]
    [InlineData(499, "[1]", ErrorType.Client, "[1]")]
    [InlineData(500, "", ErrorType.Server, "Unknown Error")]
    [InlineData(502, "Bad gateway", ErrorType.BadGateWay, "Bad gateway")]
    [InlineData(503, null, ErrorType.ServerIsBusy, "Unknown Error")]
    [InlineData(600, null, ErrorType.Unknown, "Unknown Error")]
    [InlineData(0, null, ErrorType.Unknown, "Unknown Error")]
    [InlineData(-1, """{"message":"Ignored"}""", ErrorType.Network, "Network Error")]
    public void Status_and_body_decide_the_error_and_its_message(int code, string? body, ErrorType error, string? message)
    {
        var response = new NetworkResponse(null, code, body);

        Assert.Equal((error, message), (response.Error, response.ErrorMsg));
    }

    /// <summary>
    /// Names match by exact case, so "Reload" falls back to none instead of failing, while "2" is
    /// taken as the enum's number.
    /// </summary>
    [Theory]
    [InlineData("reload", NetworkResponseApplicationStatuses.reload)]
    [InlineData("Reload", NetworkResponseApplicationStatuses.none)]
    [InlineData("2", NetworkResponseApplicationStatuses.needUpdateFromStore)]
    public void The_application_status_is_an_exact_name_or_a_number(string header, NetworkResponseApplicationStatuses status)
    {
        var response = new NetworkResponse(new Dictionary<string, string> { ["User-ApplicationStatus"] = header }, 200, "");

        Assert.Equal(status, response.ServerApplicationStatus);
    }
}
