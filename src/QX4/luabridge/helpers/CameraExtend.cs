/// <summary>Camera conversions with separate numbers, for scripts.</summary>
public static class CameraExtend
{
    /// <summary>Converts a world position to pixels; z becomes the distance from the camera.</summary>
    public static void WorldToScreenPoint(this Camera camera, ref float x, ref float y, ref float z) =>
        (x, y, z) = camera.WorldToScreenPoint(new Vector3(x, y, z));

    /// <summary>Converts pixels and a distance from the camera (z) to a world position.</summary>
    public static void ScreenToWorldPoint(this Camera camera, ref float x, ref float y, ref float z) =>
        (x, y, z) = camera.ScreenToWorldPoint(new Vector3(x, y, z));
}
