using System.Security.Cryptography;
using System.Text;

namespace Zarn.Varnel;

/// <summary>The id that signs a guest in. Whoever knows it has the account, so it is random, and each data folder has its own.</summary>
static class GuestKey
{
    const string KeyFile = "guest";
    const int Length = 32;

    /// <summary>The key with which a guest signs in. It is created on first access.</summary>
    /// <exception cref="IOException">It can't be kept, so that the account would be lost at the game's end.</exception>
    public static string Get()
    {
        if (Read() is { } kept) return kept;
        var key = RandomNumberGenerator.GetHexString(Length, lowercase: true);
        Write(key);
        return key;
    }

    /// <summary>
    /// Keeps the account of earlier versions, which identified guests by the device id that all users of a machine share. Only the user whose session
    /// is still valid keeps that account; the others get their own.
    /// </summary>
    public static void KeepEarlierAccount(string? deviceId)
    {
        try
        {
            if (deviceId != null && Read() == null) Write(deviceId);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The guest's account can't be kept yet: {error.Message}"); // the next start tries again
        }
    }

    static string? Read() => KeyFiles.Read(KeyFile) is { Length: > 0 } key ? Encoding.UTF8.GetString(key) : null;

    static void Write(string key) => KeyFiles.Write(KeyFile, Encoding.UTF8.GetBytes(key));
}
