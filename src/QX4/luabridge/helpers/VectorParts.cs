/// <summary>Splits vectors, rotations and colours into their components.</summary>
static class VectorParts
{
    /// <summary>
    /// The compiler calls this for an assignment such as (x, y, z) = vector, which lets the getters
    /// fill their parameters in one statement.
    /// </summary>
    public static void Deconstruct(this Vector3 vector, out float x, out float y, out float z)
    {
        x = vector.X;
        y = vector.Y;
        z = vector.Z;
    }

    /// <summary>
    /// w comes last, in the order that new Quaternion(x, y, z, w) takes.
    /// </summary>
    public static void Deconstruct(this Quaternion rotation, out float x, out float y, out float z, out float w)
    {
        x = rotation.X;
        y = rotation.Y;
        z = rotation.Z;
        w = rotation.W;
    }

    /// <summary>
    /// Alpha comes last, as in new Color(r, g, b, a).
    /// </summary>
    public static void Deconstruct(this Color color, out float r, out float g, out float b, out float a)
    {
        r = color.R;
        g = color.G;
        b = color.B;
        a = color.A;
    }
}
