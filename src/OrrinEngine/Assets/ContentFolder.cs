namespace OrrinEngine;

/// <summary>Where the program's content lies: beside the program, or in the source tree it was built from.</summary>
public static class ContentFolder
{
    static readonly string root = Find();

    /// <summary>The source of the asset package; its files are found by key.</summary>
    public static string Package => Path.Combine(root, "package");

    /// <summary>What the program needs before there is a package; found by name.</summary>
    public static string Resources => Path.Combine(root, "resources");

    static string Find()
    {
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder != null; folder = folder.Parent)
        {
            var content = Path.Combine(folder.FullName, "content");
            if (Directory.Exists(Path.Combine(content, "resources"))) return content;
        }

        return Path.Combine(AppContext.BaseDirectory, "content");
    }
}
