namespace Zarn;

/// <summary>The project's C# files, for checks that compare content with them. A published game has none.</summary>
static class SourceFiles
{
    static string Root { get; } = Path.GetFullPath(Path.Combine(ContentFolder.Resources, "..", ".."));

    /// <summary>The files below a folder of the project, with their paths as mistakes name them.</summary>
    public static IEnumerable<(string Path, string Text)> In(string folder)
    {
        var place = Path.Combine(Root, folder);
        return Directory.Exists(place)
            ? Directory.EnumerateFiles(place, "*.cs", SearchOption.AllDirectories).Select(path => (Path.GetRelativePath(Root, path), File.ReadAllText(path)))
            : [];
    }
}
