using System.Globalization;

namespace Zarn.Varnel;

/// <summary>Detects starts from Vivo's game centre, which are rewarded.</summary>
public static class VivoGameCenterPrivilege
{
    const string TimeKey = "VivoGameCenterTime";
    const string SimulationKey = "Tools/Vivo/FromGameCenter";

    static object? vivoSDK;
    static bool simFromGameCenter;
    static bool simFromGameCenterInitialized;

    /// <summary>True if the game was started from the game centre today.</summary>
    public static bool FromGameCenter
    {
        get
        {
            var today = DateTime.Now.ToString("yyyy-MM-dd", CultureInfo.InvariantCulture);
            if (ZarnPrefs.GetString(TimeKey, "") == today) return true;
            var isFromThere = Host.IsEditor ? SimFromGameCenter : FindSDK() is { } sdk && Host.Java!.GetField(sdk, "fromGameCenter") is true;
            if (!isFromThere) return false;
            ZarnPrefs.SetString(TimeKey, today);
            ZarnPrefs.Save();
            return true;
        }
    }

    /// <summary>Simulates <see cref="FromGameCenter"/> in the editor. The value is saved.</summary>
    public static bool SimFromGameCenter
    {
        get
        {
            if (!simFromGameCenterInitialized) (simFromGameCenter, simFromGameCenterInitialized) = (Preferences.GetInt(SimulationKey) != 0, true);
            return simFromGameCenter;
        }
        set
        {
            if (simFromGameCenterInitialized && simFromGameCenter == value) return;
            (simFromGameCenter, simFromGameCenterInitialized) = (value, true);
            Preferences.SetInt(SimulationKey, value ? 1 : 0);
            Preferences.Save();
        }
    }

    public static void OpenGameCenter()
    {
        if (Host.IsEditor) SimFromGameCenter = true;
        else if (FindSDK() is { } sdk) Host.Java!.Call(sdk, "showGameCenter");
    }

    /// <summary>The SDK's object; null on a phone without vivo accounts.</summary>
    static object? FindSDK() =>
        vivoSDK ??= VarnelAndroidBinding.IsAccountTypeSupport(AccountType.Vivo) ? Host.Java!.CallStatic("com.zarnapps.varnel.VivoSDK", "getInstance") : null;

    [ResetState]
    static void Reset()
    {
        vivoSDK = null;
        simFromGameCenter = false;
        simFromGameCenterInitialized = false;
    }
}
