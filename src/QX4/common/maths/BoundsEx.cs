/// <summary>Boxes in the view of a camera.</summary>
public static class BoundsEx
{
    /// <summary>False only when the box is certainly out of sight.</summary>
    public static bool IsBoundsInCamera(this Bounds bounds, Camera camera) => bounds.IsBoundsInCameraEx(camera, 0, 0, 0, 0);

    /// <summary>The same for a view whose right and upper border lie farther out, its left and lower one farther in.</summary>
    /// <param name="leftex">All four in halves of the picture.</param>
    public static bool IsBoundsInCameraEx(this Bounds bounds, Camera camera, float leftex, float rightex, float downex, float upex)
    {
        var toClip = camera.WorldToCamera * camera.Projection;
        var outside = ~0;
        for (var i = 0; i < 8 && outside != 0; i++)
        {
            var corner = new Vector4((i & 1) == 0 ? bounds.Min.X : bounds.Max.X, (i & 2) == 0 ? bounds.Min.Y : bounds.Max.Y, (i & 4) == 0 ? bounds.Min.Z : bounds.Max.Z, 1);
            outside &= PlanesPassed(Vector4.Transform(corner, toClip));
        }

        return outside == 0;

        int PlanesPassed(Vector4 q) =>
            (q.X < (leftex - 1) * q.W ? 1 : 0) | (q.X > (rightex + 1) * q.W ? 2 : 0) |
            (q.Y < (downex - 1) * q.W ? 4 : 0) | (q.Y > (upex + 1) * q.W ? 8 : 0) |
            (q.Z < -q.W ? 16 : 0) | (q.Z > q.W ? 32 : 0);
    }

    public static bool IsBoundsContainsAnotherBounds(this Bounds bounds, Bounds compareTo) =>
        bounds.Contains(compareTo.Min) && bounds.Contains(compareTo.Max);

    /// <summary>Its edges, for developers.</summary>
    public static void DrawBounds(this Bounds bounds, Color color) => GizmosEx.DrawBox(bounds.Min, bounds.Max, Matrix4x4.Identity, color);
}
