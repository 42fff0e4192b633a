using System.Diagnostics.CodeAnalysis;

namespace OrrinEngine;

/// <summary>The folder of the program's content: beside the program, or in the source tree that it was built from.</summary>
[NotForScripts]
public static class ContentFolder
{
    static readonly string root = Find();
    static string? package;

    [KeptState("The program's own files don't change while it runs.")]
    static ContentList? shippedFiles;

    /// <summary>The folder of the shipped asset package, whose files are found by key. Tests can set their own.</summary>
    [AllowNull]
    public static string Package { get => package ?? Path.Combine(root, "package"); set => package = value; }

    /// <summary>The files in <see cref="Package"/>. The program's own are listed only once: that takes as long as a whole short test.</summary>
    internal static ContentList PackageFiles => package == null ? shippedFiles ??= PackageWriter.Read(Package) : PackageWriter.Read(package);

    /// <summary>The folder of the built-in resources, which the program needs before it has a package. They are found by name.</summary>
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
