/// <summary>Asks the NotchTools library in the Android build about the screen.</summary>
public static class AndroidNotchTool
{
    const string NotchToolsClass = "com.notchtools.NotchTools";

    static object? NotchToolsJavaObject;
    static object? Window;

    /// <summary>False off Android. Without a Java side <see cref="Host.HasNotch"/> answers.</summary>
    public static bool IsNotchScreen()
    {
        if (!Host.IsAndroid) return false;
        if (Host.Java is not { } java) return Host.HasNotch;
        Window ??= java.Call(java.GetStatic(JavaSide.PlayerClass, "currentActivity")!, "getWindow");
        NotchToolsJavaObject ??= java.CallStatic(NotchToolsClass, "getFullScreenTools");
        return java.Call(NotchToolsJavaObject!, "isNotchScreen", Window) is true;
    }

    [ResetState]
    static void Reset() => (NotchToolsJavaObject, Window) = (null, null);
}
