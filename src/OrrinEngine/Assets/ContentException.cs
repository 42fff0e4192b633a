namespace OrrinEngine;

/// <summary>A content file that can't be read, with the line of the mistake.</summary>
public sealed class ContentException(int line, string message) : Exception(message)
{
    public int Line { get; } = line;
}
