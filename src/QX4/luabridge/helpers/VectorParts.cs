/// <summary>Splits vectors, rotations and colours into their components.</summary>
static class VectorParts
{
    public static void Deconstruct(this Vector3 vector, out float x, out float y, out float z) => (x, y, z) = (vector.X, vector.Y, vector.Z);

    public static void Deconstruct(this Quaternion rotation, out float x, out float y, out float z, out float w) =>
        (x, y, z, w) = (rotation.X, rotation.Y, rotation.Z, rotation.W);

    public static void Deconstruct(this Color color, out float r, out float g, out float b, out float a) =>
        (r, g, b, a) = (color.R, color.G, color.B, color.A);
}
