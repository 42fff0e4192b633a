using System.Security.Cryptography;
using System.Text;

namespace Zarn.Varnel;

/// <summary>
/// The id that signs a guest in. Whoever knows it has the account, so it is random, and each data folder has its own. Without it the account is lost,
/// so there is a copy, whose digest shows damage.
/// </summary>
static class GuestKey
{
    const string KeyFile = "guest";
    const string CopyFile = "guest-copy";
    const int Length = 32;

    /// <summary>The key with which a guest signs in. It is created on first access.</summary>
    /// <exception cref="IOException">It can't be kept, so that the account would be lost at the game's end.</exception>
    /// <exception cref="UnauthorizedAccessException">As above.</exception>
    public static string Get()
    {
        if (Read() is { } kept)
        {
            Try(() => Write(kept)); // repairs the other file
            return kept;
        }

        var key = RandomNumberGenerator.GetHexString(Length, lowercase: true);
        Write(key);
        return key;
    }

    /// <summary>
    /// Keeps the account of earlier versions, which identified guests by the device id that all users of a machine share. Only the user whose session
    /// is still valid keeps that account; the others get their own.
    /// </summary>
    public static void KeepEarlierAccount(string? deviceId) => Try(() =>
    {
        if ((Read() ?? (KeyFiles.Read(KeyFile) == null ? deviceId : null)) is { } key) Write(key);
    });

    static string? Read()
    {
        var file = Encoding.UTF8.GetString(KeyFiles.Read(KeyFile) ?? []);
        if (file.Length == Length && file.All(char.IsAsciiHexDigitLower)) return file; // perhaps brought from another machine, so the copy has another

        if (KeyFiles.Read(CopyFile) is { Length: > SHA256.HashSizeInBytes } copy && WithDigest(copy[SHA256.HashSizeInBytes..]).SequenceEqual(copy))
            return Encoding.UTF8.GetString(copy.AsSpan(SHA256.HashSizeInBytes));

        if (file == "") return null;
        if (file.All(letter => letter is >= ' ' and <= '~')) return file; // a device id
        Log.Warning("The guest's key is damaged, and there is no copy of it.");
        return null;
    }

    static void Try(Action writing)
    {
        try
        {
            writing();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The guest's account can't be kept yet: {error.Message}"); // the next start tries again
        }
    }

    static void Write(string key)
    {
        var bytes = Encoding.UTF8.GetBytes(key);
        foreach (var (name, content) in new[] { (KeyFile, bytes), (CopyFile, WithDigest(bytes)) })
            if (KeyFiles.Read(name)?.SequenceEqual(content) != true)
                KeyFiles.Write(name, content);
    }

    static byte[] WithDigest(byte[] key) => [.. SHA256.HashData(key), .. key];
}
