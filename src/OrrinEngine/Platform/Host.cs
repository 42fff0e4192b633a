using System.Diagnostics.CodeAnalysis;

namespace OrrinEngine;

/// <summary>
/// Answers every question about the machine and the running build. Each answer can be set, so that every branch runs
/// anywhere; setting null gives the machine's own answer again.
/// </summary>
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

    /// <summary>Running as if inside a development tool: the setting "app.editor".</summary>
    public static bool IsEditor { get => setEditor ??= Settings.Flag("app.editor"); set => setEditor = value; }

    /// <summary>The setting "app.development".</summary>
    public static bool IsDevelopmentBuild { get => setDevelopment ??= Settings.Flag("app.development"); set => setDevelopment = value; }

    /// <summary>False while templates and scene files are read.</summary>
    public static bool IsPlaying { get; set; } = true;

    public static bool HasNotch { get; set; }

    /// <summary>The part of the window, in pixels, that nothing covers; null means all of it.</summary>
    public static Rect? SafeArea { get; set; }

    public static SystemLanguage Language
    {
        get => setLanguage ?? Machine.Language;
        set => setLanguage = value;
    }

    /// <summary>The player's country in two letters.</summary>
    [AllowNull]
    public static string CountryCode { get => field ?? Machine.CountryCode; set; }

    public static Reachability Reachability
    {
        get => setReachability ?? Machine.Reachability;
        set => setReachability = value;
    }

    /// <summary>The same for every start on this machine, unless the setting "app.deviceId" names another.</summary>
    [AllowNull]
    public static string DeviceId { get => field ??= Settings.Text("app.deviceId") is { Length: > 0 } id ? id : Machine.ReadId(); set; }

    [AllowNull]
    public static string DeviceName { get => field ?? Environment.MachineName; set; }

    [AllowNull]
    public static string DeviceModel { get => field ??= Machine.ReadModel(); set; }

    /// <summary>Name and version.</summary>
    [AllowNull]
    public static string OperatingSystem { get => field ?? Machine.Description; set; }

    [AllowNull]
    public static string AppId { get => field ?? Settings.Text("app.id", "orrin"); set; }

    [AllowNull]
    public static string AppName { get => field ?? Settings.Text("app.name", "Orrin"); set; }

    [AllowNull]
    public static string AppVersion { get => field ?? Settings.Text("app.version", "0.0.0"); set; }

    public static int AppVersionCode { get => setVersionCode ?? Settings.Int("app.versionCode"); set => setVersionCode = value; }

    /// <summary>The store or program that installed the application, if one did.</summary>
    [AllowNull]
    public static string InstallerName { get => field ?? Settings.Text("app.installer"); set; }

    [AllowNull]
    public static string InstallMode { get => field ?? Settings.Text("app.installMode", "Unknown"); set; }

    /// <summary>Null on a desktop. Tests set a simulated one, together with <see cref="System"/>.</summary>
    [NotForScripts]
    public static JavaSide? Java { get; set; }

    /// <summary>Hardware and system by name, for support and statistics.</summary>
    public static Dictionary<string, object> ReadFacts() => MachineFacts.Read();

    /// <summary>
    /// Where the program keeps the player's files; the setting "dataFolder" moves it. Tests and headless runs otherwise get a new and empty
    /// one for each <see cref="Engine.Reset"/>.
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
        (setSystem, setLanguage, setReachability, setVersionCode, SafeArea) = (null, null, null, null, null);
        (setEditor, setDevelopment, HasNotch, IsPlaying) = (null, null, false, true);
        (CountryCode, DeviceId, DeviceName, DeviceModel, OperatingSystem) = (null, null, null, null, null);
        (AppId, AppName, AppVersion, InstallerName, InstallMode) = (null, null, null, null, null);
        (DataFolder, Dialog, Browser, LowMemory, Java) = (null, null, null, null, null);
    }
}
