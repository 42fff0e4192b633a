/// <summary>Queries the display's notch through the NotchTools library of the Android build.</summary>
public static class AndroidNotchTool
{
    const string NotchToolsClass = "com.notchtools.NotchTools";

    static object? notchToolsJavaObject;
    static object? window;

    /// <summary>True if the display has a notch. False outside Android; without a Java side the answer is <see cref="Host.HasNotch"/>.</summary>
    public static bool IsNotchScreen()
    {
        if (!Host.IsAndroid) return false;
        if (Host.Java is not { } java) return Host.HasNotch;
        window ??= java.Call(java.GetStatic(JavaSide.PlayerClass, "currentActivity")!, "getWindow");
        notchToolsJavaObject ??= java.CallStatic(NotchToolsClass, "getFullScreenTools");
        return java.Call(notchToolsJavaObject!, "isNotchScreen", window) is true;
    }

    [ResetState]
    static void Reset() => (notchToolsJavaObject, window) = (null, null);
}
