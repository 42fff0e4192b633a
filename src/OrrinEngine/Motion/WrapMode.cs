namespace OrrinEngine;

/// <summary>What happens at the end of a clip.</summary>
public enum WrapMode
{
    /// <summary>The clip's own setting.</summary>
    Default = 0,

    /// <summary>Stops and keeps the last pose.</summary>
    Once = 1,

    Loop = 2,

    /// <summary>Runs forwards and backwards in turns.</summary>
    PingPong = 4,

    /// <summary>Keeps the last pose, and still counts as playing.</summary>
    ClampForever = 8,
}
