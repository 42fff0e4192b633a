namespace OrrinEngine;

/// <summary>A line of laid-out text, in pixels.</summary>
/// <param name="Start">Index of its first character in the source text.</param>
public readonly record struct TextLine(int Start, float Top, float Height, float Baseline);
