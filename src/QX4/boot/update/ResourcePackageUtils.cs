using System.Diagnostics.CodeAnalysis;
using System.Text.RegularExpressions;

namespace Zarn;

/// <summary>The asset package that the game uses, and the server from which it is updated.</summary>
public static partial class ResourcePackageUtils
{
    public const string PackageName = "DefaultPackage";
    public const string UseCustomCdnForAssetUpdateKey = "UseCustomCdnForAssetUpdate";

    public static readonly RemoteServices RemoteServices = new();
    public static readonly DefaultDeliveryQueryServices DefaultDeliveryQueryServices = new();
    public static readonly GameQueryServices GameQueryServices = new();

    static int useCustomCdnForAssetUpdate = -1; // not read yet

    /// <summary>The version to which the package is being updated.</summary>
    public static string? PackageVersion { get; set; }

    /// <summary>The base URL of the package's files. The setting "server.assets" applies until the state service sends another one.</summary>
    [AllowNull]
    public static string AssetCDN { get => field ??= Settings.Text("server.assets"); set; }

    public static AssetPackage DefaultPackage => Assets.Package;

    /// <summary>Ignores the addresses and versions from the state service.</summary>
    public static bool UseCustomCdnForAssetUpdate
    {
        get
        {
            if (useCustomCdnForAssetUpdate < 0) useCustomCdnForAssetUpdate = ZarnPrefs.GetInt(UseCustomCdnForAssetUpdateKey);
            return useCustomCdnForAssetUpdate != 0;
        }
        set
        {
            if (value == UseCustomCdnForAssetUpdate) return;
            useCustomCdnForAssetUpdate = value ? 1 : 0;
            ZarnPrefs.SetInt(UseCustomCdnForAssetUpdateKey, useCustomCdnForAssetUpdate);
            ZarnPrefs.Save();
        }
    }

    /// <summary>Returns a function that opens a package; null for an unknown mode and for the editor's simulation.</summary>
    /// <param name="playMode">A <see cref="PackageMode"/>.</param>
    public static Func<AssetPackage>? GetInitializationOperation(string package, int playMode)
    {
        var mode = (PackageMode)playMode;
        if (mode == PackageMode.Simulated && !Host.IsEditor)
        {
            Log.Warning("The source package is for the editor only: it is brought up to date like a shipped one.");
            mode = PackageMode.Online;
        }

        if (mode is not (PackageMode.Online or PackageMode.Offline)) return null;
        return () => new AssetPackage(
            package, mode, RemoteServices.GetRemoteMainURL, isShipped: file => GameQueryServices.QueryStreamingAssets(package, file), neededKeys: NeededAssets.Keys);
    }

    [PublicApi]
    public static string GetHumanReadableByteSize(float size) => DefaultAssetUpdateStep.GetShownSize(size);

    /// <summary>Converts a version "yyyy-MM-dd-N" to a time: N minutes after midnight. Throws if the text is invalid.</summary>
    public static DateTime ConvertPackageVersionToDate(string packageVersion)
    {
        if (packageVersion.Split('-') is not [var year, var month, var day, var minutes]) throw new FormatException($"\"{packageVersion}\" has no date.");
        return new DateTime(int.Parse(year), int.Parse(month), int.Parse(day)).AddMinutes(int.Parse(minutes));
    }

    /// <summary>The later of two versions; a server's older one never replaces what is on the device.</summary>
    internal static string ChooseVersion(string online, string local)
    {
        if (online == local) return online;
        if (FindDate(online) is not { } onlineDate || FindDate(local) is not { } localDate)
        {
            Log.Error($"版本格式不正确 onlinePackageVersion:{online},localPackageVersion:{local}");
            return online;
        }

        if (onlineDate > localDate)
        {
            Log.Warning($"远端资源版本构建时间晚于本地资源版本构建时间,更新,使用远端资源版本:{online}");
            return online;
        }

        Log.Warning($"远端资源版本构建时间早于本地资源版本构建时间,不更新,使用本地资源版本:{local}");
        return local;
    }

    static DateTime? FindDate(string version)
    {
        try
        {
            return DatedVersion.IsMatch(version) ? ConvertPackageVersionToDate(version) : null;
        }
        catch (Exception error) when (error is ArgumentException or OverflowException)
        {
            return null; // there is no such day
        }
    }

    [GeneratedRegex(@"^\d{4}-\d{2}-\d{2}-\d+$")]
    static partial Regex DatedVersion { get; }

    [ResetState]
    static void Reset()
    {
        useCustomCdnForAssetUpdate = -1;
        PackageVersion = null;
        AssetCDN = null;
    }
}
