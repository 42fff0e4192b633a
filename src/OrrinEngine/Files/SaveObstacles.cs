namespace OrrinEngine;

/// <summary>Finds the reason behind a failed write.</summary>
static class SaveObstacles
{
    // System error numbers as .NET passes them on: Windows has its own, Linux and macOS share all but the quota's.
    const int WindowsDiskFull = unchecked((int)0x80070070);
    const int WindowsWriteProtected = unchecked((int)0x80070013);
    const int NoSpace = 28;
    const int ReadOnlyDisk = 30;
    const int QuotaOnLinux = 122;
    const int QuotaOnMac = 69;

    public static SaveObstacle Of(Exception error) => (error, error.HResult) switch
    {
        (UnauthorizedAccessException, _) or (_, ReadOnlyDisk or WindowsWriteProtected) => SaveObstacle.NoAccess,
        (_, NoSpace or QuotaOnLinux or QuotaOnMac or WindowsDiskFull) => SaveObstacle.DiskFull,
        _ => SaveObstacle.Other,
    };
}
