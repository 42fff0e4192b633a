namespace OrrinEngine;

/// <summary>The outcome of a request.</summary>
public enum HttpResult
{
    InProgress = 0,
    Success = 1,

    /// <summary>The host name or the connection failed, TLS failed, or the timeout passed.</summary>
    ConnectionError = 2,

    /// <summary>The server replied with a status of 400 or more.</summary>
    StatusError = 3,

    /// <summary>The reply was too large, or could not be decompressed or saved.</summary>
    DataError = 4,
}
