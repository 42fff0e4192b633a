using System.Text;

namespace Zarn;

/// <summary>Built-in texts that are obfuscated in their file. That hides them from a text search, not from an attacker.</summary>
[NotForScripts]
public sealed class ResourcesData : DataAsset
{
    const int JunkInsertStep = 3; // bytes between two that mean nothing

    static readonly byte[] reverseShuffle = [7, 12, 3, 18, 0, 15, 9, 5, 11, 1, 16, 4, 19, 8, 13, 2, 17, 6, 14, 10];
    static readonly byte[] xorStream = [0x5B, 0x1E, 0xC7, 0x32, 0x88, 0x4D, 0xF1, 0x69, 0xA4, 0x0F];

    [Stored] StringStringDictionary StringData = [];

    public string? GetString(string key, string? defaultValue = "") => StringData.TryGetValue(key, out var text) ? Unscramble(text) : defaultValue;

    /// <summary>Obfuscates a text for the file.</summary>
    [PublicApi]
    public static string Scramble(string text)
    {
        var bytes = Encoding.UTF8.GetBytes(text);
        Xor(bytes);
        var mixed = bytes.ToArray();
        for (var i = 0; i < FullBlocks(bytes); i++) mixed[PlaceOf(i)] = bytes[i];

        var all = new List<byte>();
        foreach (var (i, value) in mixed.Index())
        {
            all.Add(value);
            if ((i + 1) % JunkInsertStep == 0) all.Add((byte)(value * 31 + i));
        }

        return Convert.ToBase64String(all.ToArray());
    }

    /// <summary>Decodes a text; empty if it was not made by <see cref="Scramble"/>.</summary>
    static string Unscramble(string text)
    {
        try
        {
            var mixed = Convert.FromBase64String(text).Where((_, i) => i % (JunkInsertStep + 1) != JunkInsertStep).ToArray();
            var bytes = mixed.ToArray();
            for (var i = 0; i < FullBlocks(mixed); i++) bytes[i] = mixed[PlaceOf(i)];
            Xor(bytes);
            return new UTF8Encoding(false, throwOnInvalidBytes: true).GetString(bytes);
        }
        catch (Exception error) when (error is FormatException or ArgumentException)
        {
            return "";
        }
    }

    /// <summary>The length of the full blocks. Only these are shuffled.</summary>
    static int FullBlocks(byte[] bytes) => bytes.Length - bytes.Length % reverseShuffle.Length;

    static int PlaceOf(int i) => i - i % reverseShuffle.Length + reverseShuffle[i % reverseShuffle.Length];

    static void Xor(byte[] bytes)
    {
        for (var i = 0; i < bytes.Length; i++) bytes[i] ^= xorStream[i % xorStream.Length];
    }
}
