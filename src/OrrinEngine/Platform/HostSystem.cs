namespace OrrinEngine;

/// <summary>What the program runs on.</summary>
public enum HostSystem
{
    Windows,
    Linux,
    MacOS,
    Android,
    IOS,
    Web,
}
