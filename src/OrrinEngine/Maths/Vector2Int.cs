namespace OrrinEngine;

/// <summary>A position or size in integers, such as pixels or cells.</summary>
public record struct Vector2Int(int X, int Y)
{
    public static implicit operator Vector2(Vector2Int v) => new(v.X, v.Y);
}
