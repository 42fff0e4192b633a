namespace OrrinEngine;

/// <summary>Why a file can't be saved.</summary>
public enum SaveObstacle
{
    None,
    DiskFull,

    /// <summary>The folder belongs to somebody else, or the disk is read-only.</summary>
    NoAccess,
    Other,
}
