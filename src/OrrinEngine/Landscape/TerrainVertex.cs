namespace OrrinEngine;

/// <summary>
/// A corner of the land and its height at each level of detail, 0 the finest. Between two levels it moves from one height to the other,
/// so that the land changes its shape without a jump.
/// </summary>
/// <param name="Facing">Above 0 where the land falls more to the east or west than to the north or south.</param>
readonly record struct TerrainVertex(Vector2 Place, Vector2 Fine, Vector4 Coarse, float Facing)
{
    public const int Levels = 6;
}
