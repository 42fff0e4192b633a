namespace OrrinEngine;

/// <summary>Which property of its object a <see cref="TweenAnimation"/> changes.</summary>
public enum TweenKind
{
    /// <summary>Local position.</summary>
    Position,

    /// <summary>Local rotation in degrees, by the shortest way.</summary>
    Rotation,

    Scale,
    AnchoredPosition,
    Size,

    /// <summary>Colour of the graphic on the object.</summary>
    Color,

    /// <summary>
    /// Opacity of the canvas group on the object, or else of its graphic. The x component of <see cref="TweenAnimation.End"/> is the target value.
    /// </summary>
    Alpha,
}
