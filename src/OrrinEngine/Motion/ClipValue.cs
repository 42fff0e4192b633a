namespace OrrinEngine;

/// <summary>What a clip changes, relative to the parent.</summary>
public enum ClipValue
{
    Position,

    /// <summary>Pitch, yaw and roll in degrees.</summary>
    Rotation,

    Scale,
}
