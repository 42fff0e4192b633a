namespace OrrinEngine;

/// <summary>Adds to a picture.</summary>
public delegate void DrawPass(in DrawContext context);
