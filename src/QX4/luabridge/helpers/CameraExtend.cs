/// <summary>Points as numbers, for scripts.</summary>
public static class CameraExtend
{
    /// <summary>To pixels; z is the depth from the camera.</summary>
    public static void WorldToScreenPoint(this Camera camera, ref float x, ref float y, ref float z) =>
        (x, y, z) = camera.WorldToScreenPoint(new Vector3(x, y, z));

    /// <summary>From pixels and a distance from the camera.</summary>
    public static void ScreenToWorldPoint(this Camera camera, ref float x, ref float y, ref float z) =>
        (x, y, z) = camera.ScreenToWorldPoint(new Vector3(x, y, z));
}
