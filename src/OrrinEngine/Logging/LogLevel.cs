namespace OrrinEngine;

/// <summary>Severity of a log line. Command line and consoles use the numbers.</summary>
public enum LogLevel
{
    Verbose = 0,
    Debug = 1,
    Info = 2,
    Warning = 3,
    Error = 4,
    Fatal = 5,
}
