namespace Zarn;

/// <summary>A JSON file of the data folder that keeps what a server has sent.</summary>
static class CacheFile
{
    /// <summary>Loads a cached object; null if the file is missing or damaged. A damaged file is renamed, because the server still has the data.</summary>
    public static T? Load<T>(string name) where T : class
    {
        if (LocalFiles.ReadText(Checked(name)) is not { } text) return null;
        try
        {
            return Json.To<T>(text) ?? throw new InvalidDataException("The file is empty.");
        }
        catch (Exception error)
        {
            Log.Warning($"\"{name}\" is damaged and set aside: {error.Message}");
            File.Move(LocalFiles.PathOf(name), LocalFiles.PathOf($"{name}.damaged"), overwrite: true);
            return null;
        }
    }

    /// <summary>Saves an object atomically. Write errors such as a full disk are logged only: the server still has the data and is asked again.</summary>
    public static void Save<T>(string name, T content)
    {
        try
        {
            LocalFiles.WriteText(Checked(name), Json.From(content));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"\"{name}\" can't be saved: {error.Message}");
        }
    }

    /// <summary>Throws for a name with a path. Names contain ids from servers, which must not choose the folder.</summary>
    static string Checked(string name) =>
        name.AsSpan().IndexOfAny('/', '\\') < 0 ? name : throw new ArgumentException($"\"{name}\" is no plain file name.");
}
