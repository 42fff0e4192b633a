namespace OrrinEngine;

/// <summary>A content file that can't be read, and the line that is to blame.</summary>
public sealed class ContentException(int line, string message) : Exception(message)
{
    public int Line { get; } = line;
}
