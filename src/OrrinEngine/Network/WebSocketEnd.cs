namespace OrrinEngine;

/// <summary>Why a connection ended.</summary>
/// <param name="Code">The reason that one side gave. The constants are for endings without one.</param>
/// <param name="WasClean">Whether both sides have sent a close frame.</param>
public readonly record struct WebSocketEnd(ushort Code, string Reason, bool WasClean)
{
    /// <summary>The connection was closed without a status code.</summary>
    public const ushort NoStatus = 1005;

    /// <summary>The connection was lost or never established.</summary>
    public const ushort Lost = 1006;
}
