namespace OrrinEngine;

public enum HorizontalOverflow
{
    /// <summary>Wraps into the next line.</summary>
    Wrap,

    /// <summary>Continues beyond the edge.</summary>
    Overflow,
}
