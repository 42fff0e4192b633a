namespace OrrinEngine;

/// <summary>A point of a ribbon that faces the camera.</summary>
/// <param name="Along">Where the ribbon goes from here; length 1.</param>
/// <param name="Width">Half its width.</param>
/// <param name="Color">Factor for the colour of its look.</param>
/// <param name="Run">Where it is along the texture, from 0 to 1.</param>
public readonly record struct RibbonPoint(Vector3 Position, Vector3 Along, float Width, Color Color, float Run = 0.5f);
