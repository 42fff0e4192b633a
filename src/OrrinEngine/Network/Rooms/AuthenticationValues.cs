namespace OrrinEngine;

/// <summary>
/// The data with which the client identifies itself to a room server. It is sent unencrypted, so never put secrets here that open more than a room.
/// </summary>
public sealed class AuthenticationValues(string? userId)
{
    /// <summary>The user id, by which the server recognises a returning member.</summary>
    public string? UserId { get; } = userId;

    public Dictionary<string, object?> Parameters { get; } = [];
}
