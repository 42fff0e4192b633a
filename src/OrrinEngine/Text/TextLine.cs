namespace OrrinEngine;

/// <summary>A line of laid-out text, in pixels.</summary>
/// <param name="Start">The index of the line's first character in the source text.</param>
public readonly record struct TextLine(int Start, float Top, float Height, float Baseline);
