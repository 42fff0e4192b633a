using System.Diagnostics.CodeAnalysis;

namespace OrrinEngine;

/// <summary>Where the program's content lies: beside the program, or in the source tree it was built from.</summary>
[NotForScripts]
public static class ContentFolder
{
    static readonly string root = Find();

    /// <summary>The asset package as it is shipped; its files are found by key. Tests put their own here.</summary>
    [AllowNull]
    public static string Package { get => field ?? Path.Combine(root, "package"); set; }

    /// <summary>What the program needs before there is a package; found by name.</summary>
    public static string Resources => Path.Combine(root, "resources");

    [ResetState]
    static void Reset() => Package = null;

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
