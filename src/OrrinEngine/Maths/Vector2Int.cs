namespace OrrinEngine;

/// <summary>A place or size in whole steps: pixels, cells.</summary>
public record struct Vector2Int(int X, int Y)
{
    public static implicit operator Vector2(Vector2Int v) => new(v.X, v.Y);
}
