using System.Collections;
using System.Text;

namespace Zarn.Common;

/// <summary>Helpers that concern the whole device.</summary>
public static class Utility
{
    public static bool InternetReachabe => Host.Reachability != Reachability.None;

    /// <summary>Describes hardware and system, with one line for each fact.</summary>
    [PublicApi]
    public static string GetSystemInfo() => string.Concat(Host.ReadFacts().Select(fact => $"{fact.Key,-50}\t{fact.Value,-50}\n"));

    /// <summary>Routine that changes the window's size between two frames, without drawing in the meantime.</summary>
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

    /// <summary>Creates a POST request with a JSON body, ready to be sent.</summary>
    [PublicApi]
    public static HttpRequest PostJson(string uri, string? postData, Dictionary<string, string>? header = null)
    {
        var request = new HttpRequest(uri, "POST");
        request.SetBody(Encoding.UTF8.GetBytes(postData ?? ""), "application/json");
        foreach (var (name, value) in header ?? []) request.SetHeader(name, value);
        return request;
    }

    /// <summary>Deletes everything that the game has stored on this device: preferences, database and downloaded content.</summary>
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
