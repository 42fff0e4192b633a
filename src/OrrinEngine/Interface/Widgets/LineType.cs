namespace OrrinEngine;

/// <summary>How an input field treats long texts and the Enter key.</summary>
public enum LineType
{
    SingleLine,

    /// <summary>Wraps; Enter ends the input.</summary>
    MultiLineSubmit,

    /// <summary>Wraps; Enter begins a new line.</summary>
    MultiLineNewline,
}
