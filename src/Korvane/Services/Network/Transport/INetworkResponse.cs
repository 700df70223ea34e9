namespace Korvane.Services.Network;

public interface INetworkResponse
{
    ErrorType Error { get; }
    string? ErrorMsg { get; }

    /// <summary>Unix seconds; 0 when the answer named no usable date.</summary>
    int ServerTime { get; }

    NetworkResponseApplicationStatuses ServerApplicationStatus { get; }

    /// <summary>Negative when no answer came.</summary>
    long HttpCode { get; }

    string? DataAsText { get; }

    /// <summary>The body, or an empty object when the body is anything but an object.</summary>
    JsonObject DataAsJson { get; }
}

public enum ErrorType
{
    Ok,
    Authentication,
    Client,
    Server,
    ServerIsBusy,
    BadGateWay,
    Network,
    Unknown,
}

/// <summary>The members are spelled as the "User-ApplicationStatus" header spells them.</summary>
public enum NetworkResponseApplicationStatuses
{
    none,
    reload,
    needUpdateFromStore,
}
