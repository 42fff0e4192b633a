namespace OrrinEngine;

/// <summary>The update of a package failed. The message can be logged, and includes the server's status if there is one: "HTTP/1.1 404".</summary>
public sealed class PackageException(string message) : Exception(message);
