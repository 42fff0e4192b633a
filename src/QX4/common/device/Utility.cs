using System.Collections;
using System.Text;

namespace Zarn.Common;

/// <summary>Things that concern the whole device.</summary>
public static class Utility
{
    public static bool InternetReachabe => Host.Reachability != Reachability.None;

    /// <summary>What is known of the machine, a line for each fact.</summary>
    public static string GetSystemInfo() => string.Concat(Host.ReadFacts().Select(fact => $"{fact.Key,-50}\t{fact.Value,-50}\n"));

    /// <summary>Steps that change the window's size between two frames, with nothing drawn meanwhile.</summary>
    public static IEnumerator SetResolution(int width, int height, bool fullscreen)
    {
        yield return Yielders.EndOfFrame;
        var cameras = Camera.All.ToArray();
        foreach (var camera in cameras) camera.Enabled = false;
        Screen.SetResolution(width, height, fullscreen);
        yield return Yielders.EndOfFrame;
        foreach (var camera in cameras)
            if (camera.Exists())
                camera.Enabled = true;
    }

    /// <summary>A request that is ready to be sent.</summary>
    public static HttpRequest PostJson(string uri, string? postData, Dictionary<string, string>? header = null)
    {
        var request = new HttpRequest(uri, "POST");
        request.SetBody(Encoding.UTF8.GetBytes(postData ?? ""), "application/json");
        foreach (var (name, value) in header ?? []) request.SetHeader(name, value);
        return request;
    }

    /// <summary>Forgets the player on this device: preferences, database, downloaded content.</summary>
    public static void ResetAllData()
    {
        Preferences.DeleteAll();
        Preferences.Save();
        if (Path.GetFileName(Path.TrimEndingDirectorySeparator(Host.DataFolder)) != Host.AppId)
        {
            Log.Warning($"{Host.DataFolder} may hold more than the game's files. They stay.");
            return;
        }

        try
        {
            Directory.Delete(Host.DataFolder, recursive: true);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{Host.DataFolder} can't be deleted: {error.Message}");
        }
    }
}
