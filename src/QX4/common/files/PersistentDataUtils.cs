/// <summary>Finds a writable folder for persistent files, and reads and writes them there.</summary>
public static class PersistentDataUtils
{
    static List<string>? persistentDataPaths;

    /// <summary>The preferred folder; null if no folder is writable.</summary>
    public static string? PersistentDataPath => PersistentDataPaths.FirstOrDefault();

    static List<string> PersistentDataPaths => persistentDataPaths ??= [.. Candidates().OfType<string>().Distinct()];

    /// <summary>The full path in the first folder that contains the file; null if none does.</summary>
    public static string? GetPersistentFile(string? relativePath)
    {
        if (string.IsNullOrEmpty(relativePath)) return null;
        var folder = PersistentDataPaths.Find(path => FileExists(path, relativePath));
        return folder == null ? null : LocalFiles.PathBelow(folder, relativePath);
    }

    [NotForScripts]
    public static bool FileExists(string path, string relativePath) => File.Exists(LocalFiles.PathBelow(path, relativePath));

    /// <summary>Replaces the file where it exists, or writes it to the first writable folder. After a failure the old file is unchanged.</summary>
    public static bool SaveData(string relativePath, byte[] data)
    {
        if (GetPersistentFile(relativePath) is { } existing && TryWrite(existing, data)) return true;
        if (PersistentDataPaths.Exists(folder => TryWrite(LocalFiles.PathBelow(folder, relativePath), data))) return true;
        Log.Warning("couldn't save data to any persistent data path");
        return false;
    }

    /// <summary>The folders that may be used. Android has one for the application, one on a memory card, and the engine's own.</summary>
    static string?[] Candidates()
    {
        if (!Host.IsAndroid) return [Host.DataFolder];
        return
        [
            GetPersistentDataPath($"/storage/emulated/0/Android/data/{Host.AppId}/files", $"/data/data/{Host.AppId}/files"),
            GetPersistentDataPath("/storage/sdcard0", "/storage/sdcard1", "/mnt/sdcard"),
            GetPersistentDataPath(Host.DataFolder),
        ];
    }

    static string? GetPersistentDataPath(params string[] folders) => Array.Find(folders, IsUsable);

    static bool IsUsable(string folder)
    {
        try
        {
            if (!Directory.Exists(Path.GetDirectoryName(folder))) return false;
            CreateFolder(folder);
            if (IsDirectoryWritable(folder)) return true;
            Log.Warning($"persistent data path not writable: {folder}");
        }
        catch (Exception error)
        {
            Log.Exception(error);
        }

        return false;
    }

    static bool IsDirectoryWritable(string folder)
    {
        try
        {
            using var probe = new FileStream(Path.Combine(folder, Path.GetRandomFileName()), FileMode.CreateNew, FileAccess.Write, FileShare.None, 1, FileOptions.DeleteOnClose);
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    static bool TryWrite(string path, byte[] data)
    {
        try
        {
            CreateFolder(Path.GetDirectoryName(path)!);
            SafeFile.Write(path, data);
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"couldn't save data to: {path}");
            Log.Exception(error);
            return false;
        }
    }

    static void CreateFolder(string folder)
    {
        if (Directory.Exists(folder)) return;
        Log.Info($"creating directory: {folder}");
        SafeFile.CreateFolder(folder);
    }

    [ResetState]
    static void Reset() => persistentDataPaths = null;
}
