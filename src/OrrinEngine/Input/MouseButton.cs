/*
 * Numbers the mouse buttons from 0 (Left) to 4 (Forward).
 */
namespace OrrinEngine;

public enum MouseButton
{
    Left,
    Right,
    Middle,
    Back,
    Forward,
}
