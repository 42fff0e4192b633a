namespace OrrinEngine;

/// <summary>What a clip does at its end.</summary>
public enum WrapMode
{
    /// <summary>As the clip itself says.</summary>
    Default = 0,

    /// <summary>Stops; the last pose stays.</summary>
    Once = 1,

    Loop = 2,

    /// <summary>Runs back and forth.</summary>
    PingPong = 4,

    /// <summary>Holds the last pose and counts as playing.</summary>
    ClampForever = 8,
}
