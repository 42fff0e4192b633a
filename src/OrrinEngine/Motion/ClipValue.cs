namespace OrrinEngine;

/// <summary>The property that a track changes, in local space.</summary>
public enum ClipValue
{
    Position,

    /// <summary>Pitch, yaw and roll in degrees.</summary>
    Rotation,

    Scale,
}
