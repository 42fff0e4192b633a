namespace OrrinEngine;

/// <summary>Horizontal position and width of a source character, in pixels. Tags have no width.</summary>
/// <param name="X">Its left edge: the place of a caret before it.</param>
public readonly record struct TextCharacter(float X, float Width);
