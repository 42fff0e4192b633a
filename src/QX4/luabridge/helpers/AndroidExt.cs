namespace Zarn;

public static class AndroidExt
{
    /// <summary>A desktop asks for no permissions: all are granted.</summary>
    public static bool HasUserAuthorizedPermission(string permission) => !Host.IsAndroid || Host.Java is not { } java
        || java.Call(java.GetStatic(JavaSide.PlayerClass, "currentActivity")!, "checkSelfPermission", permission) is 0;
}
