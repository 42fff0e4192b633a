namespace Zarn.Realtime;

/// <summary>A signature with which the game server permits a client to log in to the realtime server.</summary>
/// <param name="timestamp">The time at which the signature was issued, in Unix seconds.</param>
/// <param name="expireTime">The time at which the signature expires, in Unix seconds.</param>
public class Signature(string? signatureContent, long timestamp, long expireTime, string? nonce)
{
    [NotLogged] public string? SignatureContent { get; set; } = signatureContent;

    public long Timestamp { get; set; } = timestamp;

    public long ExpireTime { get; set; } = expireTime;

    [NotLogged] public string? Nonce { get; set; } = nonce;
}
