using System.Buffers.Binary;
using System.Net;
using System.Security.Cryptography;

namespace RoomServer;

/// <summary>
/// Tells whether a client receives what is sent to its address: a datagram can carry anybody's. The proof is a hash of a secret, the address and the
/// time, so the server keeps nothing for clients that never come back.
/// </summary>
sealed class AddressProof
{
    const double PeriodMs = 10_000; // a proof is good for one to two periods, and a client tries to connect for half of one
    const int SecretLength = 16;
    const int AddressLength = 16;

    readonly byte[] secret = RandomNumberGenerator.GetBytes(SecretLength);

    static long Period => (long)(Transport.NowMs / PeriodMs);

    public byte[] For(IPEndPoint client) => For(client, Period);

    public bool IsValid(IPEndPoint client, ReadOnlySpan<byte> proof) => proof.SequenceEqual(For(client, Period)) || proof.SequenceEqual(For(client, Period - 1));

    byte[] For(IPEndPoint client, long period)
    {
        Span<byte> content = stackalloc byte[SecretLength + AddressLength + sizeof(int) + sizeof(long)];
        secret.CopyTo(content);
        client.Address.TryWriteBytes(content[SecretLength..], out _);
        BinaryPrimitives.WriteInt32LittleEndian(content[(SecretLength + AddressLength)..], client.Port);
        BinaryPrimitives.WriteInt64LittleEndian(content[^sizeof(long)..], period);
        return SHA256.HashData(content)[..Transport.ProofLength];
    }
}
