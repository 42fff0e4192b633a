using Zarn;

/// <summary>Converts between positions on the screen, in the world and in rectangles, for scripts.</summary>
public static class LuaRectTransformUtility
{
    public static void WorldToScreenPoint(Camera camera, ref float x, ref float y, float z)
    {
        var point = camera.WorldToScreenPoint(new Vector3(x, y, z));
        (x, y) = (point.X, point.Y);
    }

    /// <summary>Converts a screen position to a rectangle's local space. False if it misses the rectangle's plane.</summary>
    public static bool MScreenPointToLocalPointInRectangle(RectTransform rt, float screenX, float screenY, Camera? camera, out float x, out float y)
    {
        var isHit = rt.TryGetLocalPoint(new Vector2(screenX, screenY), camera, out var local);
        (x, y) = (local.X, local.Y);
        return isHit;
    }

    /// <inheritdoc cref="MScreenPointToLocalPointInRectangle"/>
    public static bool ScreenPointToWorldPointInRectangle(RectTransform rt, float screenX, float screenY, Camera? camera, out float x, out float y, out float z)
    {
        var isHit = rt.TryGetLocalPoint(new Vector2(screenX, screenY), camera, out var local);
        var point = isHit ? rt.TransformPoint(new Vector3(local, 0)) : default;
        x = point.X;
        y = point.Y;
        z = point.Z;
        return isHit;
    }

    public static bool RectangleContainsScreenPoint(RectTransform rt, float screenX, float screenY, Camera? camera) =>
        rt.ContainsScreenPoint(new Vector2(screenX, screenY), camera);

    /// <summary>Converts a world position in the battle to a rectangle's local space. False without cameras.</summary>
    public static bool WorldPointToLocalRectangle(RectTransform rt, float worldX, float worldY, float worldZ, out float x, out float y)
    {
        (x, y) = (0, 0);
        if (!CameraManager.Exist || CameraManager.Inst!.currentCamera.OrNull() is not { } camera) return false;
        var point = camera.WorldToScreenPoint(new Vector3(worldX, worldY, worldZ));
        return MScreenPointToLocalPointInRectangle(rt, point.X, point.Y, CameraManager.Inst.uiCamera, out x, out y);
    }
}
