namespace OrrinEngine;

/// <summary>Where a package takes its files from.</summary>
public enum PackageMode
{
    /// <summary>The source folder, unpacked. The version reads "Simulate".</summary>
    Simulated = 0,

    /// <summary>The files shipped with the program.</summary>
    Offline = 1,

    /// <summary>The shipped files, updated from a server.</summary>
    Online = 2,
}
