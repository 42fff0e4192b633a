namespace OrrinEngine;

public enum HorizontalOverflow
{
    /// <summary>Goes on in the next line.</summary>
    Wrap,

    /// <summary>Runs past the edge.</summary>
    Overflow,
}
