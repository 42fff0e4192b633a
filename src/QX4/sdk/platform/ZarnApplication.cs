namespace Zarn;

/// <summary>Opens web pages and quits the game.</summary>
public static class ZarnApplication
{
    public static void OpenURL(string? url)
    {
        if (string.IsNullOrEmpty(url))
            Log.Error("OpenURL failed: URL is null or empty.");
        else
            Host.OpenUrl(url);
    }

    public static void Quit()
    {
        Log.Info("Application is quitting.");
        Engine.Quit();
    }
}
