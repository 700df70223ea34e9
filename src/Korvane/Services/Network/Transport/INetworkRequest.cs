namespace Korvane.Services.Network;

/// <summary>The caller's part of a request. It runs after the answer's documents have been applied.</summary>
public delegate NetworkRequestErrorProcessingTypes ResultCallback(INetworkResponse response);

/// <summary>The sender's part of a request: it runs after every send, whatever the outcome.</summary>
public delegate void CompletionHandler(INetworkRequest request, INetworkResponse response);

public interface INetworkRequest
{
    /// <summary>Whether the last send failed.</summary>
    bool IsAnyUnprocessedError { get; }

    string Url { get; }
    byte[]? RequestData { get; }
    UriType UriType { get; }
    HttpMethods HttpMethods { get; }
    ResultCallback? RequestAction { get; }
    CompletionHandler? NetworkManagerAction { get; }

    void SetUriType(UriType uriType);
    void SetHttpMethod(HttpMethods method);
    void SetRequestData(byte[]? data);
    void SetRequestAction(ResultCallback? action);
    void SetNetworkManagerAction(CompletionHandler? action);
    void Send();
}

/// <summary>The kind of endpoint. Only <see cref="Api"/> requests carry the access token.</summary>
public enum UriType
{
    None,
    Static,
    Api,
}

public enum HttpMethods
{
    Get,
    Post,
    Put,
    Patch,
    Head,
    Delete,
}

public enum NetworkRequestErrorProcessingTypes
{
    /// <summary>An error is left to the common handling, and its request stays at the head of the queue.</summary>
    ErrorMissed,

    /// <summary>The caller has dealt with the outcome, and the queue moves on.</summary>
    ErrorProcessed,
}
