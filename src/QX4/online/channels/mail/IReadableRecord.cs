namespace Zarn;

/// <summary>A record that the player opens.</summary>
public interface IReadableRecord : IServerRecord
{
    /// <summary>A <see cref="MailReadStatus"/>.</summary>
    int ReadStatus { get; set; }
}
