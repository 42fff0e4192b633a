namespace OrrinEngine;

/// <summary>How much a line matters; the numbers are the ones that switches and consoles use.</summary>
public enum LogLevel
{
    Verbose = 0,
    Debug = 1,
    Info = 2,
    Warning = 3,
    Error = 4,
    Fatal = 5,
}
