using System.Diagnostics.CodeAnalysis;

namespace OrrinEngine;

/// <summary>Describes the machine and the running build. Every value can be set, so that tests can run every branch; null restores the real one.</summary>
[ReadOnlyForScripts]
public static partial class Host
{
    static Reachability? setReachability;
    static SystemLanguage? setLanguage;
    static HostSystem? setSystem;
    static int? setVersionCode;
    static bool? setEditor;
    static bool? setDevelopment;

    public static HostSystem System
    {
        get => setSystem ?? Machine.System;
        set => setSystem = value;
    }

    public static bool IsAndroid => System == HostSystem.Android;

    public static bool IsMobile => System is HostSystem.Android or HostSystem.IOS;

    public static bool IsWebPlayer => System == HostSystem.Web;

    public static bool IsDesktop => !IsMobile && !IsWebPlayer;

    /// <summary>True when running as if inside an editor: the setting "app.editor".</summary>
    public static bool IsEditor { get => setEditor ??= Settings.Flag("app.editor"); set => setEditor = value; }

    /// <summary>True for development builds: the setting "app.development".</summary>
    public static bool IsDevelopmentBuild { get => setDevelopment ??= Settings.Flag("app.development"); set => setDevelopment = value; }

    /// <summary>False while templates and scene files are read.</summary>
    public static bool IsPlaying { get; set; } = true;

    public static bool HasNotch { get; set; }

    /// <summary>The part of the window, in pixels, that is free of notches and system bars; null for all of it.</summary>
    public static Rect? SafeArea { get; set; }

    public static SystemLanguage Language
    {
        get => setLanguage ?? Machine.Language;
        set => setLanguage = value;
    }

    /// <summary>The player's country as a two-letter code.</summary>
    [AllowNull]
    public static string CountryCode { get => field ?? Machine.CountryCode; set; }

    public static Reachability Reachability
    {
        get => setReachability ?? Machine.Reachability;
        set => setReachability = value;
    }

    /// <summary>An id that stays the same on this machine. The setting "app.deviceId" overrides it.</summary>
    [AllowNull]
    public static string DeviceId { get => field ??= Settings.Text("app.deviceId") is { Length: > 0 } id ? id : Machine.ReadId(); set; }

    [AllowNull]
    public static string DeviceName { get => field ?? Environment.MachineName; set; }

    [AllowNull]
    public static string DeviceModel { get => field ??= Machine.ReadModel(); set; }

    /// <summary>Name and version of the operating system.</summary>
    [AllowNull]
    public static string OperatingSystem { get => field ?? Machine.Description; set; }

    [AllowNull]
    public static string AppId { get => field ?? Settings.Text("app.id", "orrin"); set; }

    [AllowNull]
    public static string AppName { get => field ?? Settings.Text("app.name", "Orrin"); set; }

    [AllowNull]
    public static string AppVersion { get => field ?? Settings.Text("app.version", "0.0.0"); set; }

    public static int AppVersionCode { get => setVersionCode ?? Settings.Int("app.versionCode"); set => setVersionCode = value; }

    /// <summary>The store or program that installed the application, if any.</summary>
    [AllowNull]
    public static string InstallerName { get => field ?? Settings.Text("app.installer"); set; }

    [AllowNull]
    public static string InstallMode { get => field ?? Settings.Text("app.installMode", "Unknown"); set; }

    /// <summary>The Java side of an Android app; null on a desktop. Tests set a simulated one, together with <see cref="System"/>.</summary>
    [NotForScripts]
    public static JavaSide? Java { get; set; }

    /// <summary>Describes hardware and operating system, for support and statistics.</summary>
    public static Dictionary<string, object> ReadFacts() => MachineFacts.Read();

    /// <summary>
    /// The folder for the player's files. The setting "dataFolder" changes it. By default, tests and headless runs get a new, empty folder at each
    /// <see cref="Engine.Reset"/>.
    /// </summary>
    [AllowNull]
    public static string DataFolder
    {
        get => field ??= Time.IsManual && Settings.Text("dataFolder") == "" ? Folders.NewScratch() : Folders.Data;
        set;
    }

    [ResetState]
    static void Reset()
    {
        setSystem = null;
        setLanguage = null;
        setReachability = null;
        setVersionCode = null;
        SafeArea = null;
        setEditor = null;
        setDevelopment = null;
        HasNotch = false;
        IsPlaying = true;
        CountryCode = null;
        DeviceId = null;
        DeviceName = null;
        DeviceModel = null;
        OperatingSystem = null;
        AppId = null;
        AppName = null;
        AppVersion = null;
        InstallerName = null;
        InstallMode = null;
        DataFolder = null;
        Dialog = null;
        Browser = null;
        LowMemory = null;
        Java = null;
    }
}
