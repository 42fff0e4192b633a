/*
 * Asks the operating system for language, country, network, model and a stable id, which Host
 * falls back on when nothing was set. System and culture are read once, with the type; the network
 * answer is cached in two static fields; the rest is worked out at each call. A file that is
 * missing or unreadable counts as no answer, and the caller goes on to its next source.
 */
using System.Globalization;
using System.Net.NetworkInformation;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text;
using Microsoft.Win32;

namespace OrrinEngine;

/// <summary>What the real machine answers.</summary>
[KeptState("It describes the machine.")]
static class Machine
{
    const string IdFile = "device-id";
    const int ReachabilityMilliseconds = 1000;

    static Reachability reachability;
    static long reachabilityUntil;

    public static HostSystem System { get; } =
        OperatingSystem.IsAndroid() ? HostSystem.Android
        : OperatingSystem.IsWindows() ? HostSystem.Windows
        : OperatingSystem.IsMacOS() ? HostSystem.MacOS
        : HostSystem.Linux;

    public static string Description => RuntimeInformation.OSDescription;

    /// <summary>The system's language, read before the program makes its threads culture-free.</summary>
    static readonly CultureInfo culture = CultureInfo.InstalledUICulture;

    public static SystemLanguage Language => culture.TwoLetterISOLanguageName switch
    {
        "zh" => culture.Name.Contains("Hant") || CountryCode is "TW" or "HK" or "MO" ? SystemLanguage.ChineseTraditional : SystemLanguage.ChineseSimplified,
        "en" => SystemLanguage.English,
        "fr" => SystemLanguage.French,
        "de" => SystemLanguage.German,
        "it" => SystemLanguage.Italian,
        "ja" => SystemLanguage.Japanese,
        "ko" => SystemLanguage.Korean,
        "pt" => SystemLanguage.Portuguese,
        "ru" => SystemLanguage.Russian,
        "es" => SystemLanguage.Spanish,
        "vi" => SystemLanguage.Vietnamese,
        _ => SystemLanguage.Unknown,
    };

    public static string CountryCode
    {
        get
        {
            // Only a last part of two characters with a leading capital counts as a country:
            // "pt-BR" gives BR, while "de" and "zh-Hant" give US.
            var end = culture.Name.Split('-')[^1];
            return end.Length == 2 && char.IsUpper(end[0]) ? end : "US";
        }
    }

    /// <summary>The network connection. It is checked at most once a second, because callers ask every frame.</summary>
    public static Reachability Reachability
    {
        get
        {
            // The limit starts at 0, so the first call measures. A check that ends at tick 5000 is
            // reused up to 5999.
            if (Environment.TickCount64 < reachabilityUntil) return reachability;
            reachability = NetworkInterface.GetIsNetworkAvailable() ? Reachability.LocalNetwork : Reachability.None;
            reachabilityUntil = Environment.TickCount64 + ReachabilityMilliseconds;
            return reachability;
        }
    }

    /// <summary>The system's machine id, hashed so that other programs can't match it; or a random id that is saved.</summary>
    public static string ReadId()
    {
        // The app's id goes into the hash, so two apps on one machine get different ids, and
        // changing "app.id" changes this one. 16 bytes make 32 hex digits, as long as the random
        // id below.
        if (ReadSystemId() is { Length: > 0 } id)
            return Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(Host.AppId + id)).AsSpan(0, 16));
        if (LocalFiles.ReadText(IdFile) is { Length: > 0 } kept) return kept;

        var fresh = Guid.NewGuid().ToString("N");
        LocalFiles.WriteText(IdFile, fresh);
        return fresh;
    }

    public static string ReadModel() => ReadLine("/sys/devices/virtual/dmi/id/product_name") ?? RuntimeInformation.OSArchitecture.ToString();

    static string? ReadSystemId() => OperatingSystem.IsWindows()
        ? Registry.GetValue(@"HKEY_LOCAL_MACHINE\SOFTWARE\Microsoft\Cryptography", "MachineGuid", null) as string
        : ReadLine("/etc/machine-id");

    /// <summary>
    /// Returns the whole text without outer white space, or null if the file is missing or can't be
    /// read.
    /// </summary>
    static string? ReadLine(string path)
    {
        try
        {
            return File.Exists(path) ? File.ReadAllText(path).Trim() : null;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }
}
