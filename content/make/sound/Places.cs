namespace SoundMaker;

/// <summary>Where the files belong, found from the program upwards.</summary>
static class Places
{
    static readonly string content = Find();

    public static string Sounds => Path.Combine(content, "package", "audio");

    public static string Readme => Path.Combine(content, "make", "sound", "README.md");

    static string Find()
    {
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder != null; folder = folder.Parent)
            if (Path.Combine(folder.FullName, "content") is var content && Directory.Exists(Path.Combine(content, "package")))
                return content;

        throw new DirectoryNotFoundException("content/package is neither beside the program nor above it");
    }
}
