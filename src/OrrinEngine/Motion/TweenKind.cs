namespace OrrinEngine;

/// <summary>Which property of its object a <see cref="TweenAnimation"/> changes.</summary>
public enum TweenKind
{
    /// <summary>Relative to the parent.</summary>
    Position,

    /// <summary>In degrees, relative to the parent, by the shortest way.</summary>
    Rotation,

    Scale,
    AnchoredPosition,
    Size,

    /// <summary>Of the graphic on the object.</summary>
    Color,

    /// <summary>Of the canvas group on the object or else its graphic; taken from <see cref="TweenAnimation.End"/>'s x.</summary>
    Alpha,
}
