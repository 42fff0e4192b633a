/*
 * Gives each of the eight directions its own bit, so that one value can hold a set: Horizontal is
 * 1 | 2 = 3.
 */
namespace OrrinEngine;

[Flags]
public enum SwipeDirection
{
    None = 0,
    Right = 1,
    Left = 2,
    Up = 4,
    Down = 8,
    UpperLeft = 16,
    UpperRight = 32,
    LowerRight = 64,
    LowerLeft = 128,
    Horizontal = Right | Left,
    Vertical = Up | Down,
    Cross = Horizontal | Vertical,
    UpperDiagonals = UpperLeft | UpperRight,
    LowerDiagonals = LowerLeft | LowerRight,
    Diagonals = UpperDiagonals | LowerDiagonals,
    All = Cross | Diagonals,
}
