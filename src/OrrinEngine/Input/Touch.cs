namespace OrrinEngine;

/// <summary>A finger on the screen in this frame. The mouse with its left button held is finger 0.</summary>
/// <param name="Position">In pixels from the bottom left.</param>
/// <param name="Move">Its way since the last frame.</param>
public readonly record struct Touch(int Finger, TouchPhase Phase, Vector2 Position, Vector2 Move)
{
    public bool IsDown => Phase < TouchPhase.Ended;
}
