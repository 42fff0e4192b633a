namespace Zarn;

public static class AndroidExt
{
    /// <summary>True if the app has a permission. A desktop grants all.</summary>
    public static bool HasUserAuthorizedPermission(string permission) => !Host.IsAndroid || Host.Java is not { } java
        || java.Call(java.GetStatic(JavaSide.PlayerClass, "currentActivity")!, "checkSelfPermission", permission) is 0;
}
