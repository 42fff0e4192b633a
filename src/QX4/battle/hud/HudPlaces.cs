namespace Zarn;

/// <summary>Where things in the world lie in the battle's picture.</summary>
public static class HudPlaces
{
    /// <summary>The camera through which the battle is seen now; null outside a battle.</summary>
    public static Camera? Camera => CameraManager.Exist ? CameraManager.Inst.CurrentCamera.OrNull() : null;

    /// <summary>From the middle of an area that covers the picture, in its units; null for what is behind the camera.</summary>
    public static Vector2? PlaceOf(this RectTransform area, Vector3 point)
    {
        var camera = Camera;
        if (!camera.Exists() || camera.WorldToViewportPoint(point) is not { Z: > 0 } seen) return null;
        return new Vector2(seen.X - 0.5f, seen.Y - 0.5f) * area.Rect.Size;
    }
}
