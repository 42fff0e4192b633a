namespace OrrinEngine;

/// <summary>A callback that draws into a picture.</summary>
public delegate void DrawPass(in DrawContext context);
