namespace OrrinEngine;

/// <summary>The corner at which a grid begins.</summary>
public enum GridCorner
{
    UpperLeft,
    UpperRight,
    LowerLeft,
    LowerRight,
}
