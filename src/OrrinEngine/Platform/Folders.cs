/*
 * Picks the folder for the player's files and hands out numbered scratch paths, 1, 2 and so on,
 * below one temporary folder that the first request creates.
 */
namespace OrrinEngine;

/// <summary>Where a run keeps its files.</summary>
static class Folders
{
    static readonly Lazy<string> scratch = new(static () =>
    {
        var folder = Directory.CreateTempSubdirectory("orrin-").FullName;
        AppDomain.CurrentDomain.ProcessExit += (_, _) => Directory.Delete(folder, recursive: true);
        return folder;
    });

    [KeptState("Each reset needs a folder name of its own.")]
    static int scratchCount;

    public static string Data
    {
        get
        {
            var chosen = Settings.Text("dataFolder");
            if (chosen != "") return chosen;
            // DoNotVerify returns the path even if the folder doesn't exist yet, where the default
            // option would give an empty string.
            var home = Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify);
            return Path.Combine(home, Host.AppId);
        }
    }

    /// <summary>Creates a temporary folder that is deleted when the process ends.</summary>
    public static string NewScratch() => Path.Combine(scratch.Value, (++scratchCount).ToString());
}
