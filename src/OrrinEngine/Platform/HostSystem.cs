namespace OrrinEngine;

/// <summary>The operating system that the program runs on.</summary>
public enum HostSystem
{
    Windows,
    Linux,
    MacOS,
    Android,
    IOS,
    Web,
}
