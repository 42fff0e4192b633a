namespace OrrinEngine;

/// <summary>Line wrapping, and what the Enter key does.</summary>
public enum LineType
{
    SingleLine,

    /// <summary>Wraps lines; Enter ends the input.</summary>
    MultiLineSubmit,

    /// <summary>Wraps lines; Enter inserts a line break.</summary>
    MultiLineNewline,
}
