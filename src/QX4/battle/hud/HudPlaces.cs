namespace Zarn;

/// <summary>Converts world positions to positions on the HUD.</summary>
public static class HudPlaces
{
    /// <summary>The battle's current camera; null outside a battle.</summary>
    public static Camera? Camera => CameraManager.Exist ? CameraManager.Inst.CurrentCamera.OrNull() : null;

    /// <summary>True while markers and arrows are hidden: in films, as long as a wreck fades out, and below the battle's result.</summary>
    public static bool HideMarkers => BattleManager.Exist && (BattleManager.IsGameOver || BattleManager.Inst.IsInMovie) || PlayerEnterAnimTrigger.IsWreckStillShown;

    /// <summary>True if the cockpit's instruments hide a world position from the player. Nothing on the HUD may cover them.</summary>
    public static bool IsBehindInstruments(Vector3 point) => CameraManager.Exist && CameraManager.Inst.engineRoomCamCtrl.OrNull()?.Hides(point) == true;

    /// <summary>Converts a world position to the local space of a rectangle that covers the picture; null for positions behind the camera.</summary>
    public static Vector2? PlaceOf(this RectTransform area, Vector3 point)
    {
        var camera = Camera;
        if (!camera.Exists() || camera.WorldToViewportPoint(point) is not { Z: > 0 } seen) return null;
        return new Vector2(seen.X - 0.5f, seen.Y - 0.5f) * area.Rect.Size;
    }
}
