namespace Zarn;

/// <summary>Shares a picture or a text through the system. On a desktop it is copied to the clipboard, and a message says so.</summary>
[PublicApi]
public static class ShareBinding
{
    /// <summary>The file of each texture that was shared. A texture is written once, even if its pixels change.</summary>
    static readonly Dictionary<Texture2D, string> sharedTexturePaths = [];

    public static void ShareImgTo(Texture2D? texture)
    {
        if (!texture.Exists())
        {
            Log.Warning("ShareImgTo: texture is null");
            return;
        }

        if (!sharedTexturePaths.TryGetValue(texture, out var path))
        {
            path = Path.Combine(Host.DataFolder, $"share_{texture.GetHashCode()}.png");
            SafeFile.Write(path, texture.EncodePng());
            sharedTexturePaths[texture] = path;
        }

        ShareImgTo(path, "", "");
    }

    public static void ShareImgTo(string imgPath, string shareSubject, string shareMessage)
    {
        if (Host.IsAndroid) AndroidShareBinding.ShareImgTo(imgPath, shareSubject, shareMessage);
        else Copy(imgPath);
    }

    /// <param name="url">Not used.</param>
    public static void ShareTextTo(string content, string url)
    {
        if (Host.IsAndroid) AndroidShareBinding.ShareTextTo(content, url);
        else Copy(content);
    }

    static void Copy(string text)
    {
        Input.Clipboard = text;
        Android.ShowToast(LanguageManager.GetValue("CopiedToClipboard"));
    }

    [ResetState]
    static void Reset() => sharedTexturePaths.Clear();
}
