namespace OrrinEngine;

/// <summary>Why a connection ended.</summary>
/// <param name="Code">What one side gave as its reason; see the constants for endings without one.</param>
/// <param name="WasClean">Both sides said goodbye.</param>
public readonly record struct WebSocketEnd(ushort Code, string Reason, bool WasClean)
{
    /// <summary>The connection was closed without a status code.</summary>
    public const ushort NoStatus = 1005;

    /// <summary>The connection was lost or never established.</summary>
    public const ushort Lost = 1006;
}
