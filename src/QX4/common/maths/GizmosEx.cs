/// <summary>Draws wireframe shapes in the world for debugging. Each lasts one frame.</summary>
public static class GizmosEx
{
    /// <summary>Draws the camera's view frustum.</summary>
    public static void DrawViewFrustum(Camera camera, Color color) => DrawViewFrustumEx(camera, 0, 0, 0, 0, color);

    /// <param name="toWorld">The pose of the camera, which looks along z.</param>
    public static void DrawViewFrustum(Matrix4x4 projection, Matrix4x4 toWorld, Color color)
    {
        if (Matrix4x4.Invert(projection, out var fromClip))
            DrawBox(-Vector3.One, Vector3.One, fromClip * Matrix4x4.CreateScale(1, 1, -1) * toWorld, color);
    }

    /// <summary>Draws the frustum that <see cref="BoundsEx.IsBoundsInCameraEx"/> tests with the same margins.</summary>
    public static void DrawViewFrustumEx(Camera camera, float leftex, float rightex, float downex, float upex, Color color)
    {
        if (Matrix4x4.Invert(camera.WorldToCamera * camera.Projection, out var fromClip))
            DrawBox(new Vector3(leftex - 1, downex - 1, -1), new Vector3(rightex + 1, upex + 1, 1), fromClip, color);
    }

    /// <summary>Draws the twelve edges of a box that is transformed by a matrix.</summary>
    internal static void DrawBox(Vector3 min, Vector3 max, Matrix4x4 matrix, Color color)
    {
        for (var corner = 0; corner < 8; corner++)
            for (var axis = 1; axis < 8; axis <<= 1)
                if ((corner & axis) == 0)
                    DebugLines.Add(Corner(corner), Corner(corner | axis), color);

        Vector3 Corner(int bits)
        {
            var place = new Vector4((bits & 1) == 0 ? min.X : max.X, (bits & 2) == 0 ? min.Y : max.Y, (bits & 4) == 0 ? min.Z : max.Z, 1);
            place = Vector4.Transform(place, matrix);
            return new Vector3(place.X, place.Y, place.Z) / place.W;
        }
    }
}
