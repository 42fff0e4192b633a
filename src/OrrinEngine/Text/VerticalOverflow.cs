namespace OrrinEngine;

public enum VerticalOverflow
{
    /// <summary>Continues beyond the edge.</summary>
    Overflow,

    /// <summary>Leaves out lines that don't fit.</summary>
    Truncate,
}
