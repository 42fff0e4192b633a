namespace Nexo;

/// <summary>One sample of a unit's state stream.</summary>
public interface ISyncState
{
    /// <summary>The time at which the state was sent, in seconds of the shared clock.</summary>
    double timestamp { get; }

    /// <summary>The sender's ping in milliseconds.</summary>
    int ping { get; }

    bool IsValid { get; }
}
