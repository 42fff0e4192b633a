namespace OrrinEngine;

public enum Clock
{
    /// <summary>Game time; stands nearly still in a pause.</summary>
    Scaled,

    /// <summary>Frame time without the scale; a long frame counts as a third of a second.</summary>
    Unscaled,

    Real,
}
