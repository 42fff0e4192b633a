namespace OrrinEngine;

/// <summary>How a request ended.</summary>
public enum HttpResult
{
    InProgress = 0,
    Success = 1,

    /// <summary>No name, no connection, no secure channel, or the time ran out.</summary>
    ConnectionError = 2,

    /// <summary>The server answered with a status of 400 or more.</summary>
    StatusError = 3,

    /// <summary>An answer came but was too large, or could not be unpacked or stored.</summary>
    DataError = 4,
}
