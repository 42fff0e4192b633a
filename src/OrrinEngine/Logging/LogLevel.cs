namespace OrrinEngine;

public enum LogLevel
{
    Info,
    Warning,
    Error,
}
