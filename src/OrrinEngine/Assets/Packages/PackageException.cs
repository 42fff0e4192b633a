namespace OrrinEngine;

/// <summary>A package could not be brought up to date. The message is fit for a log and holds the server's status, if any: "HTTP/1.1 404".</summary>
public sealed class PackageException(string message) : Exception(message);
