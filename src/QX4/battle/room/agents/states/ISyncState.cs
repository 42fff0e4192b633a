namespace Nexo;

/// <summary>One sample of a unit's state stream.</summary>
public interface ISyncState
{
    /// <summary>When it was sent, in seconds of the room's clock.</summary>
    double timestamp { get; }

    /// <summary>The sender's, in milliseconds.</summary>
    int ping { get; }

    bool IsValid { get; }
}
