namespace OrrinEngine;

/// <summary>A building of the landscape: a box with a flat or a pitched roof.</summary>
/// <param name="Position">The middle of its floor.</param>
/// <param name="Yaw">Degrees to the right.</param>
/// <param name="Size">Width, height and depth in metres.</param>
public readonly record struct House(Vector3 Position, float Yaw, Vector3 Size, bool HasFlatRoof, Vector3 WallColor);
