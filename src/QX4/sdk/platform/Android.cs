/// <summary>Android system functions. On a desktop, dialogs and toasts appear in the game's window.</summary>
public static class Android
{
    /// <summary>The value that <see cref="ShowDialog"/> reports for the positive button.</summary>
    public const int ButtonPositive = -1;

    /// <summary>The value for the negative button and for a cancelled dialog.</summary>
    public const int ButtonNegative = -2;

    public const int ButtonNeutral = -3;

    const string PackageManager = "android.content.pm.PackageManager";
    const int NewTask = 0x10000000;

    static object? currentActivity;
    static object? applicationContext;
    static object? wifiManager;
    static object? applicationMetaData;
    static string? packageName;

    /// <summary>The Java side with the objects above, which the first use looks up; null off Android.</summary>
    static JavaSide? Java
    {
        get
        {
            if (!Host.IsAndroid || Host.Java is not { } java) return null;
            if (currentActivity == null) Start(java);
            return java;
        }
    }

    [PublicApi]
    public static string? GetWifiSSID() => Java is { } java ? (string?)java.Call(java.Call(wifiManager!, "getConnectionInfo")!, "getSSID") : null;

    /// <summary>An entry of the application's manifest; null if there is none. Without a Java side, the settings below "android.metaData" are used.</summary>
    public static string? GetMetaData(string key) => Java is { } java
        ? (string?)java.Call(applicationMetaData!, "getString", key)
        : Settings.Text($"android.metaData.{key}") is { Length: > 0 } value ? value : null;

    [PublicApi]
    public static string GetLanguage() => OfDefault("java.util.Locale", "getLanguage") ?? "en";

    [PublicApi]
    public static string GetCountry() => OfDefault("java.util.Locale", "getCountry") ?? "US";

    [PublicApi]
    public static string GetCurrentTimeZone() => OfDefault("java.util.TimeZone", "getID") ?? TimeZoneInfo.Local.Id;

    /// <param name="negative">The text of the second button. Without a text there is no second button.</param>
    /// <param name="cancelable">Whether the player may leave the dialog without an answer.</param>
    /// <param name="dialogDelegate">Called on the main thread with the code of the pressed button.</param>
    public static void ShowDialog(string title, string message, string positive, string? negative, bool cancelable, Action<int>? dialogDelegate)
    {
        if (Java is not { } java)
        {
            Ask().Forget();
            return;
        }

        RunOnUiThread(java, () =>
        {
            var builder = java.Create("android.app.AlertDialog$Builder", currentActivity);
            java.Call(builder, "setTitle", title);
            java.Call(builder, "setMessage", message);
            java.Call(builder, "setPositiveButton", positive, OnClick());
            java.Call(builder, "setCancelable", cancelable);
            if (!string.IsNullOrEmpty(negative)) java.Call(builder, "setNegativeButton", negative, OnClick());
            if (cancelable) java.Call(builder, "setOnCancelListener", java.Listen("android.content.DialogInterface$OnCancelListener", (_, _) => Report(ButtonNegative)));
            java.Call(java.Call(builder, "create")!, "show");
        });

        object OnClick() => java.Listen("android.content.DialogInterface$OnClickListener", (_, args) => Report((int)args[1]!));

        void Report(int button) => MainThread.Post(() => dialogDelegate?.Invoke(button));

        async Task Ask() => dialogDelegate?.Invoke(await Host.Ask(new(title, message, positive, string.IsNullOrEmpty(negative) ? null : negative)) ? ButtonPositive : ButtonNegative);
    }

    public static void ShowToast(string text)
    {
        const string Toast = "android.widget.Toast";
        if (Java is { } java)
            RunOnUiThread(java, () => java.Call(java.CallStatic(Toast, "makeText", applicationContext, text, java.GetStatic(Toast, "LENGTH_SHORT"))!, "show"));
        else
            TipsMgr.Inst.Create(text, TipsType.Common);
    }

    /// <summary>Opens the system's settings for this application. Does nothing on a desktop.</summary>
    public static void OpenSettings()
    {
        if (Java is not { } java) return;
        var page = java.CallStatic("android.net.Uri", "fromParts", "package", packageName, null);
        var intent = java.Create("android.content.Intent", "android.settings.APPLICATION_DETAILS_SETTINGS", page);
        java.Call(intent, "addCategory", "android.intent.category.DEFAULT");
        java.Call(intent, "setFlags", NewTask);
        java.Call(currentActivity!, "startActivity", intent);
    }

    static void Start(JavaSide java)
    {
        var activity = java.GetStatic(JavaSide.PlayerClass, "currentActivity")!;
        applicationContext = java.Call(activity, "getApplicationContext")!;
        wifiManager = java.Call(applicationContext, "getSystemService", "wifi");
        packageName = (string?)java.Call(applicationContext, "getPackageName");
        var application = java.Call(java.Call(activity, "getPackageManager")!, "getApplicationInfo", packageName, java.GetStatic(PackageManager, "GET_META_DATA"))!;
        applicationMetaData = java.GetField(application, "metaData");
        currentActivity = activity;
    }

    static string? OfDefault(string className, string method) => Java is { } java ? (string?)java.Call(java.CallStatic(className, "getDefault")!, method) : null;

    static void RunOnUiThread(JavaSide java, Action job) => java.Call(currentActivity!, "runOnUiThread", java.Listen("java.lang.Runnable", (_, _) => job()));

    [ResetState]
    static void Reset()
    {
        currentActivity = null;
        applicationContext = null;
        wifiManager = null;
        applicationMetaData = null;
        packageName = null;
    }
}
