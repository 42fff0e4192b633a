namespace OrrinEngine;

/// <summary>Downloaded files and lists on the device. Files are called by their hash, so no name from outside becomes a path.</summary>
sealed class PackageCache(string folder)
{
    string ActiveVersionFile => Path.Combine(folder, "version.txt");

    string Files => Path.Combine(folder, "files");

    public string LocationOf(AssetFile file) => Path.Combine(Files, file.Hash);

    /// <summary>The path of the partly downloaded file.</summary>
    public string LoadingLocationOf(AssetFile file) => Path.Combine(folder, "loading", file.Hash);

    /// <summary>True if the file is in the cache and intact. A damaged one is downloaded again.</summary>
    public bool Has(AssetFile file)
    {
        var found = new FileInfo(LocationOf(file));
        if (!found.Exists || found.Length != file.Size) return false;
        try
        {
            if (AssetFile.HashOf(found.FullName) == file.Hash) return true;
            Log.Warning($"The downloaded file {file} is damaged and will be fetched again.");
            found.Delete();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The downloaded file {file} can't be read and will be fetched again: {error.Message}");
        }

        return false;
    }

    /// <summary>Moves a completely downloaded file into the cache.</summary>
    public void Accept(AssetFile file)
    {
        SafeFile.CreateFolder(Files);
        File.Move(LoadingLocationOf(file), LocationOf(file), overwrite: true);
    }

    public void SaveList(ContentList list) => SafeFile.Write(ListLocation(list.Version), ContentListFile.Write(list));

    /// <summary>The saved content list of a version; null if there is none, or if it is broken.</summary>
    public ContentList? ReadList(string version)
    {
        if (!PackageVersion.IsSafe(version) || !File.Exists(ListLocation(version))) return null;
        try
        {
            return ContentListFile.Read(File.ReadAllBytes(ListLocation(version)), version);
        }
        catch (Exception error)
        {
            Log.Warning($"The saved content list {version} is not used: {error.Message}");
            return null;
        }
    }

    public void SaveActiveVersion(string version) => SafeFile.Write(ActiveVersionFile, System.Text.Encoding.UTF8.GetBytes(version));

    public void ForgetActiveVersion()
    {
        if (File.Exists(ActiveVersionFile)) File.Delete(ActiveVersionFile);
    }

    /// <summary>The content list of the version in use; null if none was saved, or if it can't be read.</summary>
    public ContentList? ReadActiveList()
    {
        try
        {
            return File.Exists(ActiveVersionFile) ? ReadList(File.ReadAllText(ActiveVersionFile)) : null;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The downloaded version is not used: {error.Message}");
            return null;
        }
    }

    /// <summary>Deletes all files that the given list does not name.</summary>
    public void Clear(ContentList kept)
    {
        var names = kept.Files.Select(file => file.Hash).Append(Path.GetFileName(ListLocation(kept.Version))).Append(Path.GetFileName(ActiveVersionFile)).ToHashSet();
        if (!Directory.Exists(folder)) return;
        foreach (var location in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories))
            if (!names.Contains(Path.GetFileName(location)))
                File.Delete(location);
    }

    string ListLocation(string version) => Path.Combine(folder, $"{version}.json");
}
