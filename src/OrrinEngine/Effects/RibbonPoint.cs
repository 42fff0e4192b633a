namespace OrrinEngine;

/// <summary>A point of a ribbon that faces the camera.</summary>
/// <param name="Along">The ribbon's direction at this point, as a vector of length 1.</param>
/// <param name="Width">Half the ribbon's width.</param>
/// <param name="Color">The colour of the ribbon's look is multiplied by this.</param>
/// <param name="Run">The texture coordinate along the ribbon, from 0 to 1.</param>
public readonly record struct RibbonPoint(Vector3 Position, Vector3 Along, float Width, Color Color, float Run = 0.5f);
