namespace OrrinEngine;

/// <summary>Where a package takes its files from.</summary>
public enum PackageMode
{
    /// <summary>The source folder as it is; the version reads "Simulate".</summary>
    Simulated = 0,

    /// <summary>What was shipped with the program.</summary>
    Offline = 1,

    /// <summary>What was shipped, brought up to date from a server.</summary>
    Online = 2,
}
