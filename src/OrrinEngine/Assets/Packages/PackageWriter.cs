namespace OrrinEngine;

/// <summary>Writes the program's package as a folder that any web server can offer. Older versions in it stay available.</summary>
public static class PackageWriter
{
    /// <param name="version">The time of the last change unless given.</param>
    public static string Write(string target, string? version = null, string? source = null)
    {
        if (version != null && !PackageVersion.IsSafe(version)) throw new ArgumentException($"\"{version}\" is no version: write yyyy-MM-dd-N.");
        var found = ContentList.OfFolder(source ?? ContentFolder.Package, AssetKeys.OfPackage);
        var list = new ContentList(version ?? found.Version, found.Files);
        Directory.CreateDirectory(Path.Combine(target, "files"));
        foreach (var file in list.Files)
        {
            var copy = Path.Combine(target, "files", file.Hash);
            if (!File.Exists(copy)) File.Copy(file.Location!, copy);
        }

        File.WriteAllBytes(Path.Combine(target, $"{list.Version}.json"), ContentListFile.Write(list));
        File.WriteAllText(Path.Combine(target, PackageServer.VersionFile), list.Version); // last: now all it stands for is there
        return list.Version;
    }
}
