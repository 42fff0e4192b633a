namespace Zarn;

public static class AndroidExt
{
    /// <summary>A desktop asks for no permissions: all are granted.</summary>
    public static bool HasUserAuthorizedPermission(string permission) => true;
}
