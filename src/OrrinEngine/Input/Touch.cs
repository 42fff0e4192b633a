namespace OrrinEngine;

/// <summary>A finger on the screen in this frame. The mouse with its left button held is finger 0.</summary>
/// <param name="Position">In pixels from the bottom left.</param>
/// <param name="Move">The movement since the last frame, in pixels.</param>
public readonly record struct Touch(int Finger, TouchPhase Phase, Vector2 Position, Vector2 Move)
{
    public bool IsDown => Phase < TouchPhase.Ended;
}
