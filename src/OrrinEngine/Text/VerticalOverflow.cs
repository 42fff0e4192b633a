namespace OrrinEngine;

public enum VerticalOverflow
{
    /// <summary>Runs past the edge.</summary>
    Overflow,

    /// <summary>Leaves out lines that have no room.</summary>
    Truncate,
}
