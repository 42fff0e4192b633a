/// <summary>Tests and draws bounding boxes in a camera's view.</summary>
public static class BoundsEx
{
    /// <summary>False if the box is certainly out of the camera's view.</summary>
    public static bool IsBoundsInCamera(this Bounds bounds, Camera camera) => bounds.IsBoundsInCameraEx(camera, 0, 0, 0, 0);

    /// <summary>Tests against a view whose right and upper edges are moved outwards by the margins, and whose left and lower edges inwards.</summary>
    /// <param name="leftex">The left margin. All four margins are in halves of the picture.</param>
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

    /// <summary>Draws the box's edges for debugging.</summary>
    public static void DrawBounds(this Bounds bounds, Color color) => GizmosEx.DrawBox(bounds.Min, bounds.Max, Matrix4x4.Identity, color);
}
