namespace OrrinEngine;

/// <summary>Where the first cell of a grid stands.</summary>
public enum GridCorner
{
    UpperLeft,
    UpperRight,
    LowerLeft,
    LowerRight,
}
