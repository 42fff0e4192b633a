namespace OrrinEngine;

/// <summary>Lets two running instances of the program take turns at a file. The system releases the lock when a process dies.</summary>
[NotForScripts]
public static class FileLock
{
    const int DeletionTries = 20;

    // what an IOException says when somebody else has the file open, on Windows, Linux and macOS
    const int SharingViolation = unchecked((int)0x80070020);
    const int LockedOnLinux = 11;
    const int LockedOnMac = 35;

    /// <summary>Takes the lock without waiting. Returns null if somebody else holds it; dispose the result to release it.</summary>
    /// <exception cref="IOException">The lock's file can't be made, as on a full disk.</exception>
    /// <exception cref="UnauthorizedAccessException">The folder can't be written to.</exception>
    public static IDisposable? TryTake(string path)
    {
        SafeFile.CreateFolder(Path.GetDirectoryName(path)!);
        for (var triesLeft = DeletionTries; ; triesLeft--)
        {
            try
            {
                return new FileStream(path + ".lock", FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None, bufferSize: 0, FileOptions.DeleteOnClose);
            }
            catch (IOException error) when (error.HResult is SharingViolation or LockedOnLinux or LockedOnMac)
            {
                return null;
            }
            catch (UnauthorizedAccessException) when (OperatingSystem.IsWindows() && triesLeft > 0)
            {
                Thread.Sleep(1); // Windows also refuses access while the last holder's file is being deleted
            }
        }
    }

    /// <summary>Takes the lock, and blocks the thread until it is free or the timeout has passed.</summary>
    /// <exception cref="IOException">It was not free in time.</exception>
    public static IDisposable Take(string path, TimeSpan timeout)
    {
        IDisposable? held = null;
        SpinWait.SpinUntil(() => (held = TryTake(path)) != null, timeout);
        return held ?? throw new IOException($"{path} could not be locked.");
    }
}
