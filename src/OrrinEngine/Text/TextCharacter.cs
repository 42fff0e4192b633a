namespace OrrinEngine;

/// <summary>Where a character of the source text stands, in pixels. Tags have no width.</summary>
/// <param name="X">Its left edge: the place of a caret before it.</param>
public readonly record struct TextCharacter(float X, float Width);
