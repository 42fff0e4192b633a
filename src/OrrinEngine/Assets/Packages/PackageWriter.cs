namespace OrrinEngine;

/// <summary>Writes the program's package to a folder that any web server can offer. Older versions in that folder stay available.</summary>
[NotForScripts]
public static class PackageWriter
{
    const string ShippedList = ".list.json";

    /// <summary>Writes the content list of a shipped folder and so fixes its version, which would otherwise be the time of the latest change.</summary>
    public static void WriteList(string folder) =>
        File.WriteAllBytes(Path.Combine(folder, ShippedList), ContentListFile.Write(ContentList.OfFolder(folder)));

    /// <summary>What a folder holds, by its list if it has one.</summary>
    internal static ContentList Read(string folder)
    {
        var location = Path.Combine(folder, ShippedList);
        try
        {
            if (File.Exists(location))
            {
                var list = ContentListFile.Read(File.ReadAllBytes(location));
                foreach (var file in list.Files) file.Location = Path.Combine(folder, file.Path);
                return list;
            }
        }
        catch (Exception error)
        {
            Log.Error($"{ShippedList} is not used: {error.Message}");
        }

        return ContentList.OfFolder(folder);
    }

    /// <param name="version">Null takes the time of the last change.</param>
    public static string Write(string target, string? version = null, string? source = null)
    {
        if (version != null && !PackageVersion.IsSafe(version)) throw new ArgumentException($"\"{version}\" is no version: write yyyy-MM-dd-N.");
        var found = ContentList.OfFolder(source ?? ContentFolder.Package);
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
