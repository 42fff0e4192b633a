namespace OrrinEngine;

public static partial class Mathx
{
    /// <summary>Replaces a projection's near plane with any plane, so that nothing behind it is drawn. Mirrors need this.</summary>
    /// <param name="projection">A projection with clip depth from -w to w.</param>
    /// <param name="plane">The plane in the camera's space. Its normal points to what stays visible.</param>
    /// <remarks>The matching mirror is <see cref="Matrix4x4.CreateReflection"/>.</remarks>
    public static Matrix4x4 Oblique(Matrix4x4 projection, Vector4 plane)
    {
        if (!Matrix4x4.Invert(projection, out var inverse)) return projection;
        var corner = Vector4.Transform(new Vector4(MathF.Sign(plane.X), MathF.Sign(plane.Y), 1, 1), inverse);
        var scaled = plane * (2 / Vector4.Dot(plane, corner));
        projection.M13 = scaled.X - projection.M14;
        projection.M23 = scaled.Y - projection.M24;
        projection.M33 = scaled.Z - projection.M34;
        projection.M43 = scaled.W - projection.M44;
        return projection;
    }
}
