namespace Zarn;

/// <summary>The share function of the Android build. Failures are only logged.</summary>
public static class AndroidShareBinding
{
    const string ShareUtilsClass = "com.zarnapps.share.Utils";

    public static void ShareImgTo(string imgPath, string shareSubject, string shareMessage) => Share("shareImgTo", imgPath, shareSubject, shareMessage, "");

    /// <param name="url">Not used.</param>
    public static void ShareTextTo(string content, string url) => Share("shareTextTo", content, "");

    static void Share(string method, params object?[] args)
    {
        if (!Host.IsAndroid || Host.Java is not { } java) return;
        try
        {
            java.CallStatic(ShareUtilsClass, method, [java.GetStatic(JavaSide.PlayerClass, "currentActivity"), .. args]);
        }
        catch (Exception error)
        {
            Log.Exception(error);
        }
    }
}
