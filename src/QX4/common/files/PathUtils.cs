public static class PathUtils
{
    /// <summary>Joins parts from left to right; no list gives nothing.</summary>
    public static string? PathCombine(params string[]? paths) => paths == null ? null : Path.Combine(paths);

    /// <summary>"Assets/…" for a path below the program's own folder.</summary>
    public static string GetRelativeAssetsPath(string path) =>
        $"Assets{Path.GetFullPath(path).Replace(Path.TrimEndingDirectorySeparator(AppContext.BaseDirectory), "").Replace('\\', '/')}";
}
