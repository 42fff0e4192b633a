using System.Security.Cryptography;
using System.Text;

namespace RoomServer;

/// <summary>
/// Room names that end with a digest of the property "RoomData". The server creates such a room for no other match, so whoever comes first cannot
/// create it for a battle that keeps the others out.
/// </summary>
public static class MatchName
{
    const string Mark = ".sha256-";
    const int DigestLength = 2 * SHA256.HashSizeInBytes;

    /// <param name="id">Unique, because the same players may fight the same match again.</param>
    public static string For(string id, string roomData) => $"{id}{Mark}{Digest(roomData)}";

    /// <returns>Null if the name belongs to no match. Players may choose any name for their room, also one that only looks similar.</returns>
    internal static string? DigestIn(string name) =>
        name.LastIndexOf(Mark, StringComparison.Ordinal) is >= 0 and var at && name[(at + Mark.Length)..] is { Length: DigestLength } digest ? digest : null;

    /// <param name="roomData">Text or UTF-8.</param>
    internal static string Digest(object? roomData) => Convert.ToHexStringLower(SHA256.HashData(roomData as byte[] ?? Encoding.UTF8.GetBytes(roomData as string ?? "")));
}
