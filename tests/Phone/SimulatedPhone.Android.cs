/*
 * Imitates the Android classes and the activity members that the game calls through its Java
 * bridge. DescribeAndroid supplies the classes for the phone's lookup table, and AddAndroid
 * extends the activity that DescribeActivity builds. A dialog collects its texts and listeners in
 * a builder, moves to the main thread to ask the player, and reports the answer from a pool
 * thread. Preferences and wifi have fixed answers, while permissions and manifest entries are
 * looked up at each call.
 */
using System.Globalization;
using static Phones.JavaObject;

namespace Phones;

// What belongs to Android itself. Dialogs appear in the game's window, and their listeners are called on another thread, as on a phone.
public sealed partial class SimulatedPhone
{
    const string PackageName = "com.orrin.qx4";

    /// <summary>
    /// The names given here become the keys by which ClassOf finds a class, so they must match what
    /// the game asks for, including the $ of a nested class. A member that isn't listed makes Run
    /// throw.
    /// </summary>
    IEnumerable<JavaObject> DescribeAndroid() =>
    [
        new("android.content.pm.PackageManager") { ["GET_META_DATA"] = Always(128) },
        new("android.app.AlertDialog$Builder") { ["new"] = _ => DescribeDialog() },
        new("android.widget.Toast") { ["LENGTH_SHORT"] = Always(0), ["makeText"] = args => new JavaObject("Toast") { ["show"] = _ => Show($"{args[1]}") } },
        new("android.net.Uri") { ["fromParts"] = args => $"{args[0]}:{args[1]}" },
        new("android.content.Intent") { ["new"] = _ => new JavaObject("Intent") { ["addCategory"] = Always(null), ["setFlags"] = Always(null) } },
        new("java.util.Locale") { ["getDefault"] = Always(DescribeLocale()) },
        new("java.util.TimeZone") { ["getDefault"] = Always(new JavaObject("TimeZone") { ["getID"] = Always("Asia/Shanghai") }) },
        new("android.preference.PreferenceManager") { ["getDefaultSharedPreferences"] = Always(DescribePreferences()) },
        new("com.notchtools.NotchTools") { ["getFullScreenTools"] = Always(new JavaObject("NotchTools") { ["isNotchScreen"] = _ => Host.HasNotch }) },
    ];

    void AddAndroid(JavaObject activity)
    {
        var wifi = new JavaObject("WifiManager") { ["getConnectionInfo"] = Always(new JavaObject("WifiInfo") { ["getSSID"] = Always("Home") }) };
        // Read at each call, so entries added to Manifest after the phone was made count too; an
        // unknown key gives null.
        var metaData = new JavaObject("Bundle") { ["getString"] = args => Manifest.GetValueOrDefault((string)args[0]!) };
        var application = new JavaObject("ApplicationInfo") { ["metaData"] = Always(metaData) };
        activity["getApplicationContext"] = Always(new JavaObject("Context") { ["getSystemService"] = Always(wifi), ["getPackageName"] = Always(PackageName) });
        activity["getPackageManager"] = Always(new JavaObject("PackageManager") { ["getApplicationInfo"] = Always(application) });
        activity["getWindow"] = Always(new JavaObject("Window"));
        // Android's own numbers: 0 is granted, -1 is denied.
        activity["checkSelfPermission"] = args => Permissions.Contains((string)args[0]!) ? 0 : -1;
        activity["startActivity"] = Always(null);
        activity["runOnUiThread"] = args => OnJavaThread(args[0], "run");
    }

    /// <summary>
    /// Each "new" gets its own set of these variables, shared by the setters and the finished
    /// dialog, so two open dialogs don't mix their texts or listeners.
    /// </summary>
    JavaObject DescribeDialog()
    {
        var title = "";
        var message = "";
        var yes = "";
        var isCancelable = true;
        string? no = null;
        object? onYes = null, onNo = null, onCancel = null;
        return new JavaObject("AlertDialog$Builder")
        {
            ["setTitle"] = args => title = $"{args[0]}",
            ["setMessage"] = args => message = $"{args[0]}",
            ["setPositiveButton"] = args => (yes, onYes) = ($"{args[0]}", args[1]),
            ["setNegativeButton"] = args => (no, onNo) = ($"{args[0]}", args[1]),
            ["setCancelable"] = args => isCancelable = (bool)args[0]!,
            ["setOnCancelListener"] = args => onCancel = args[0],
            ["create"] = _ => new JavaObject("AlertDialog") { ["show"] = _ => Show() },
        };

        object? Show()
        {
            // The call may come from another thread, but the dialog belongs to the main one. It is
            // only queued here, and show returns before the player has answered.
            MainThread.Post(() => Ask().Forget());
            return null;
        }

        async Task Ask()
        {
            // Without a negative button a cancelable dialog still gets a second one, "Back", whose
            // answer goes to the cancel listener; one that isn't cancelable gets none. The numbers
            // -1 and -2 are Android's ids for the positive and negative button. The cast in the
            // last branch makes null the single argument, as a bare null would be taken for the
            // whole argument array.
            if (await Host.Ask(new DialogRequest(title, message, yes, no ?? (isCancelable ? "Back" : null)))) OnJavaThread(onYes, "onClick", null, -1);
            else if (no != null) OnJavaThread(onNo, "onClick", null, -2);
            else OnJavaThread(onCancel, "onCancel", (object?)null);
        }
    }

    /// <summary>That of this machine, which the game's texts follow too.</summary>
    static JavaObject DescribeLocale() => new("Locale")
    {
        ["getLanguage"] = Always(CultureInfo.InstalledUICulture.TwoLetterISOLanguageName),
        ["getCountry"] = _ => Host.CountryCode,
    };

    static JavaObject DescribePreferences()
    {
        var preferences = new JavaObject("SharedPreferences") { ["contains"] = Always(false), ["edit"] = Always(new JavaObject("Editor")) };
        // Each getter returns the default that the caller passed as its second argument, which
        // fits "contains" being false for every key.
        foreach (var type in (string[])["String", "Int", "Long", "Float", "Boolean"]) preferences[$"get{type}"] = args => args[1];
        return preferences;
    }

    static object? Show(string toast)
    {
        Log.Info($"Toast: {toast}");
        return null;
    }

    static object? OnJavaThread(object? listener, string method, params object?[] args)
    {
        // The listener is the very delegate that Listen returned, hence the cast. It runs on a
        // pool thread, so the caller goes on without waiting for it.
        Task.Run(() => ((Action<string, object?[]>)listener!)(method, args)).Forget();
        return null;
    }
}
