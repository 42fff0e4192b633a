namespace OrrinEngine;

public enum StencilUse
{
    None,

    /// <summary>Marks what is drawn.</summary>
    Write,

    /// <summary>Draws only where the mark is.</summary>
    Inside,

    /// <summary>Draws only where the mark is, and marks it one higher: a mask within a mask.</summary>
    Raise,

    /// <summary>Takes one level of marks away again, to end a mask within a mask.</summary>
    Lower,
}
