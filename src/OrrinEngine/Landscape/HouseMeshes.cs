/*
 * Builds the two unit meshes that HouseRenderer stretches to each house's size: a box and a
 * cottage. Both stand on Y = 0, reach up to 1 and are centred in X and Z. A Builder collects their
 * faces, and Finish turns its lists into a mesh.
 */
namespace OrrinEngine;

/// <summary>Houses of size 1 that stand on the ground; instances stretch them.</summary>
static class HouseMeshes
{
    const float Half = 0.5f;
    const float Eaves = 0.62f;
    const float Overhang = 0.56f;

    /// <summary>A box.</summary>
    public static Mesh Block()
    {
        var house = new Builder();
        house.AddWalls(1);
        house.Add(Vector3.UnitY, new(-Half, 1, -Half), new(-Half, 1, Half), new(Half, 1, Half), new(Half, 1, -Half));
        return house.Finish("Block");
    }

    /// <summary>A house with a pitched roof that slopes to the front and the back.</summary>
    public static Mesh Cottage()
    {
        var house = new Builder();
        house.AddWalls(Eaves);
        // Starting the overhanging roof at 0.58 lets it pass just above the walls: at Z = 0.5 it
        // has risen to 0.625, while they end at 0.62. The shader's EAVES repeats this 0.58.
        const float low = Eaves - 0.04f;
        var slope = Vector3.Normalize(new Vector3(0, 1, 0.85f));
        house.Add(slope, new(Overhang, low, Overhang), new(Overhang, 1, 0), new(-Overhang, 1, 0), new(-Overhang, low, Overhang));
        house.Add(slope with { Z = -slope.Z }, new(-Overhang, low, -Overhang), new(-Overhang, 1, 0), new(Overhang, 1, 0), new(Overhang, low, -Overhang));
        // The gables close the triangles between walls and ridge. Their level normals make the
        // shader treat them as wall.
        house.Add(-Vector3.UnitX, new(-Half, Eaves, Half), new(-Half, 1, 0), new(-Half, Eaves, -Half));
        house.Add(Vector3.UnitX, new(Half, Eaves, -Half), new(Half, 1, 0), new(Half, Eaves, Half));
        return house.Finish("Cottage");
    }

    sealed class Builder
    {
        readonly List<Vector3> positions = [];
        readonly List<Vector3> normals = [];
        readonly List<Vector2> uvs = [];
        readonly List<int> triangles = [];

        public void AddWalls(float height)
        {
            foreach (var normal in (ReadOnlySpan<Vector3>)[-Vector3.UnitZ, Vector3.UnitZ, -Vector3.UnitX, Vector3.UnitX])
            {
                var left = Vector3.Cross(Vector3.UnitY, normal) * Half;
                var (middle, up) = (normal * Half, Vector3.UnitY * height);
                Add(normal, middle + left, middle + left + up, middle - left + up, middle - left);
            }
        }

        /// <summary>Adds a face. The corners run clockwise as seen from outside, from the lower left one.</summary>
        public void Add(Vector3 normal, params ReadOnlySpan<Vector3> corners)
        {
            // Makes a fan around the first corner: three corners give one triangle, four give two.
            // It must run before the corners are added, since positions.Count is the first one's
            // index.
            for (var i = 2; i < corners.Length; i++) triangles.AddRange([positions.Count, positions.Count + i - 1, positions.Count + i]);
            for (var i = 0; i < corners.Length; i++)
            {
                positions.Add(corners[i]);
                normals.Add(normal);
                // Measures across the face from 0 to 1, along Z for faces that look to the side
                // and otherwise along X; the overhanging roof goes from -0.06 to 1.06.
                uvs.Add(new Vector2(Half + (normal.X == 0 ? corners[i].X : corners[i].Z), corners[i].Y));
            }
        }

        public Mesh Finish(string name) => new()
        {
            Name = name,
            Positions = [.. positions],
            Normals = [.. normals],
            Uvs = [.. uvs],
            Triangles = [.. triangles],
        };
    }
}
