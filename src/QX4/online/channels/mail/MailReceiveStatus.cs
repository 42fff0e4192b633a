namespace Zarn;

/// <summary>What has become of a mail's reward.</summary>
public enum MailReceiveStatus
{
    /// <summary>There is none.</summary>
    None = 0,
    UnReceive = 1,
    Receive = 2,
}
