namespace OrrinEngine;

/// <summary>Horizontal position and width of a source character, in pixels. Tags have no width.</summary>
/// <param name="X">The character's left edge, where a caret before it stands.</param>
public readonly record struct TextCharacter(float X, float Width);
