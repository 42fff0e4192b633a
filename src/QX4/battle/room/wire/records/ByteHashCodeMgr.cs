namespace Zarn.Nexo;

/// <summary>One-byte codes for user ids.</summary>
[PublicApi]
public class ByteHashCodeMgr
{
    readonly CodeRegistry<byte> codes = new(_ => (byte)Rng.Range(1, 100), () => (byte)Rng.Range(1, 10), byte.MaxValue);

    /// <exception cref="InvalidOperationException">All 255 codes are taken.</exception>
    public byte GetHashCode(string userId) => codes.Get(userId);

    /// <summary>Creates a code that belongs to no user.</summary>
    public new byte GetHashCode() => codes.GetNew();
}
