namespace Zarn;

/// <summary>The state of a mail's reward.</summary>
public enum MailReceiveStatus
{
    /// <summary>The mail has no reward.</summary>
    None = 0,
    UnReceive = 1,
    Receive = 2,
}
