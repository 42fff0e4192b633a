namespace OrrinEngine;

public enum StencilUse
{
    None,

    /// <summary>Marks the drawn pixels.</summary>
    Write,

    /// <summary>Draws only where the mark is.</summary>
    Inside,

    /// <summary>Draws only where the mark is, and increases it there: a mask inside a mask.</summary>
    Raise,

    /// <summary>Decreases the mark again, to end a mask inside a mask.</summary>
    Lower,
}
