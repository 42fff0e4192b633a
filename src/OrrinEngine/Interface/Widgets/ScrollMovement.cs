namespace OrrinEngine;

/// <summary>How a scroll view behaves at the ends of its content.</summary>
public enum ScrollMovement
{
    /// <summary>The content can be moved without limit.</summary>
    Unrestricted,

    /// <summary>The content can be pulled beyond its end and springs back.</summary>
    Elastic,

    Clamped,
}
