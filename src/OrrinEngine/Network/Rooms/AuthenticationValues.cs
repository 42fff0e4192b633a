namespace OrrinEngine;

/// <summary>What the client says about itself when it connects. It is not encrypted, so it must hold no secret that opens more than a room.</summary>
public sealed class AuthenticationValues(string? userId)
{
    /// <summary>The server recognises a returning member by it.</summary>
    public string? UserId { get; } = userId;

    public Dictionary<string, object?> Parameters { get; } = [];
}
