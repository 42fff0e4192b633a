namespace Zarn;

/// <summary>A record that can be marked as read.</summary>
public interface IReadableRecord : IServerRecord
{
    /// <summary>The record's <see cref="MailReadStatus"/>.</summary>
    int ReadStatus { get; set; }
}
