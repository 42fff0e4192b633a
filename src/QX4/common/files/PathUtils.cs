public static class PathUtils
{
    /// <summary>Joins path parts; null without any.</summary>
    public static string? PathCombine(params string[]? paths) => paths == null ? null : Path.Combine(paths);

    /// <summary>The path relative to the program's own folder, beginning with "Assets/".</summary>
    public static string GetRelativeAssetsPath(string path) =>
        $"Assets{Path.GetFullPath(path).Replace(Path.TrimEndingDirectorySeparator(AppContext.BaseDirectory), "").Replace('\\', '/')}";
}
