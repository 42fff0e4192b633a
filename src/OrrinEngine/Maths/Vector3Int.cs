/*
 * Holds three integers and converts implicitly to a Vector3 of floats.
 */
namespace OrrinEngine;

/// <inheritdoc cref="Vector2Int"/>
public record struct Vector3Int(int X, int Y, int Z)
{
    public static implicit operator Vector3(Vector3Int v) => new(v.X, v.Y, v.Z);
}
