namespace OrrinEngine;

/// <summary>Lets two running instances of the program take turns at a file. The system releases the lock when a process dies.</summary>
static class FileLock
{
    /// <summary>Dispose the result to release the lock. Returns null while somebody else holds it.</summary>
    public static IDisposable? TryTake(string path)
    {
        SafeFile.CreateFolder(Path.GetDirectoryName(path)!);
        try
        {
            return new FileStream(path + ".lock", FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None, bufferSize: 0, FileOptions.DeleteOnClose);
        }
        catch (IOException)
        {
            return null;
        }
    }

    /// <summary>Blocks the thread until the lock is free.</summary>
    /// <exception cref="IOException">It was not free in time.</exception>
    public static IDisposable Take(string path, TimeSpan timeout)
    {
        IDisposable? held = null;
        SpinWait.SpinUntil(() => (held = TryTake(path)) != null, timeout);
        return held ?? throw new IOException($"{path} could not be locked.");
    }
}
