using System.Security.Cryptography;
using System.Text;

namespace Zarn.Varnel;

/// <summary>
/// Encrypts texts that stay on this device, such as the session of the last login. The key is a file in the data folder that only its owner
/// can read. This protects copied preferences and backups of them, not against a program that runs as the same user.
/// </summary>
[NotForScripts]
public static class ProtectedText
{
    const string KeyFile = "protected-text";
    const string Prefix = "aes:";
    const int KeySize = 32, NonceSize = 12, TagSize = 16;

    public static string Protect(string text)
    {
        var clear = Encoding.UTF8.GetBytes(text);
        var stored = new byte[NonceSize + TagSize + clear.Length];
        var nonce = stored.AsSpan(0, NonceSize);
        RandomNumberGenerator.Fill(nonce);
        using var aes = new AesGcm(ReadKey() ?? MakeKey(), TagSize);
        aes.Encrypt(nonce, clear, stored.AsSpan(NonceSize + TagSize), stored.AsSpan(NonceSize, TagSize));
        return Prefix + Convert.ToBase64String(stored);
    }

    /// <summary>Encrypts a text and stores it as a preference. If it can't be written, the login continues without it.</summary>
    public static void Save(string preference, string text)
    {
        try
        {
            ZarnPrefs.SetString(preference, Protect(text));
            ZarnPrefs.Save();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{preference} can't be saved, so the next start will ask for a login: {error.Message}");
        }
    }

    /// <summary>
    /// Decrypts a text. Null if it was changed or encrypted with another key, or if the key can't be read. Text that was never encrypted is returned
    /// unchanged.
    /// </summary>
    public static string? Unprotect(string text)
    {
        if (!text.StartsWith(Prefix, StringComparison.Ordinal)) return text;
        try
        {
            if (ReadKey() is not { } key) return null;
            ReadOnlySpan<byte> stored = Convert.FromBase64String(text[Prefix.Length..]);
            var clear = new byte[Math.Max(0, stored.Length - NonceSize - TagSize)];
            using var aes = new AesGcm(key, TagSize);
            aes.Decrypt(stored[..NonceSize], stored[(NonceSize + TagSize)..], stored.Slice(NonceSize, TagSize), clear);
            return Encoding.UTF8.GetString(clear);
        }
        catch (Exception error) when (error is FormatException or CryptographicException or ArgumentOutOfRangeException)
        {
            return null;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The key of protected texts can't be read: {error.Message}");
            return null;
        }
    }

    static byte[]? ReadKey() => KeyFiles.Read(KeyFile) is { Length: KeySize } key ? key : null;

    static byte[] MakeKey()
    {
        var key = RandomNumberGenerator.GetBytes(KeySize);
        KeyFiles.Write(KeyFile, key);
        return key;
    }
}
