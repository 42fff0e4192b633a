namespace WorldMap;

// The map's size, and what of it may be seen.
public partial class MapMgrInteraction
{
    const float UnitScale = 100;
    const int MostHits = 100;

    Vector2 mapSize;
    Rect mapRect;
    Rect viewPortRect;
    float maxFitDistance;
    Vector2 fittedScreen;

    /// <summary>Pixels for each metre of the playable part when all of it is seen.</summary>
    float fixedRate = 1;

    /// <summary>Limits the camera's distance by the height of the playable area instead of its width.</summary>
    public bool isMatchHeight { get; private set; }

    public float MapWidthScale => Transform.LocalScale.X;

    public float MapHeightScale => Transform.LocalScale.Y;

    /// <summary>The size of the map's mesh.</summary>
    public Vector2 MapSize => mapSize == default ? mapSize = MapRectScale(WorldObject) : mapSize;

    /// <summary>The map's rectangle in world space.</summary>
    public Rect MapRect
    {
        get
        {
            var size = new Vector2(MapWidthScale, MapHeightScale) * MapSize;
            return mapRect.Size == default ? mapRect = new Rect(-size / 2, size) : mapRect;
        }
    }

    /// <summary>The part of the map that may be visible.</summary>
    public Rect ViewPortRect
    {
        get
        {
            if (viewPortRect.Size != default) return viewPortRect;
            var start = -MapRect.Size / 2 + new Vector2(limitBorder.Left, limitBorder.Bottom) / UnitScale;
            var margins = new Vector2(limitBorder.Left + limitBorder.Right, limitBorder.Top + limitBorder.Bottom) / UnitScale;
            return viewPortRect = new Rect(start, new Vector2(MapWidthScale, MapHeightScale) * (MapSize - margins));
        }
    }

    /// <summary>The largest distance at which the camera shows nothing beyond the playable area; 0 without a camera.</summary>
    public float MaxFitDistance
    {
        get
        {
            if (maxFitDistance != 0 || !MainCamera.Exists()) return maxFitDistance;
            var height = MathF.Min(ViewPortRect.Height, ViewPortRect.Width / Aspect);
            isMatchHeight = Mathx.Approximately(height, ViewPortRect.Height);
            return maxFitDistance = MathF.Floor(height / 2 / HalfViewSlope) - 0.01f;
        }
    }

    float HalfViewSlope => MathF.Tan(FieldOfView * Mathx.DegToRad / 2);

    /// <summary>The size of the box around a mesh and its origin.</summary>
    public static Vector2 MapRectScale(WorldObject target)
    {
        var box = new Bounds(Vector3.Zero, Vector3.Zero);
        if (target.GetComponent<MeshRenderer>().OrNull() is { } renderer && renderer.Mesh.Exists()) box.Add(renderer.Mesh.Bounds);
        return new Vector2(box.Size.X, box.Size.Y);
    }

    /// <summary>Recomputes the playable area after a change of <see cref="limitBorder"/> or the window's size.</summary>
    public void ReloadLimitScale()
    {
        (viewPortRect, maxFitDistance) = (default, 0);
        camDisLevel[^1] = MaxFitDistance;
    }

    /// <summary>Keeps the camera's distance within its limits.</summary>
    public void LimitDeep()
    {
        var (place, distance) = (CamTrans.Position, LimitDistance(Distance));
        if (distance != Distance) CamTrans.Position = place with { Z = Position.Z - distance };
    }

    /// <summary>Moves the camera so that it shows nothing beyond the playable area.</summary>
    public void LimitBorder()
    {
        if (GetVisibleArea() is not { IsEmpty: false } seen) return;
        var move = new Vector3(Back(seen.Min.X, seen.Max.X, ViewPortRect.Min.X, ViewPortRect.Max.X), Back(seen.Min.Y, seen.Max.Y, ViewPortRect.Min.Y, ViewPortRect.Max.Y), 0);
        if (move != Vector3.Zero) CamTrans.Position += move;

        static float Back(float low, float high, float lowest, float highest) => high > highest ? highest - high : low < lowest ? lowest - low : 0;
    }

    /// <summary>The part of the map that the camera shows, with a margin of 3 metres.</summary>
    [PublicApi]
    public Bounds GetCurrentViewPort()
    {
        var seen = GetVisibleArea();
        var margin = new Vector3(3, 3, 0);
        return new Bounds(seen.Min - margin, seen.Max + margin);
    }

    /// <summary>Converts a screen position to a point on the map. False if the map isn't there.</summary>
    [PublicApi]
    public bool ScreenToWorldPos(Vector3 screenPos, out Vector3 position)
    {
        foreach (var hit in CollisionDetection(screenPos))
            if (hit.Collider.Exists() && hit.Collider.WorldObject == WorldObject)
            {
                position = hit.Point;
                return true;
            }

        position = default;
        return false;
    }

    /// <summary>All colliders on the map's layer at a screen position, nearest first. The unused rest of the array is empty.</summary>
    public RayHit[] CollisionDetection(Vector3 screenPos)
    {
        var hits = new RayHit[MostHits];
        var ray = MainCamera!.ScreenPointToRay(new Vector2(screenPos.X, screenPos.Y));
        Physics.Raycast(ray.Origin, ray.Direction, hits, MainCamera!.Far, 1 << WorldObject.Layer);
        return hits;
    }

    /// <summary>Limits the camera's distance. In a very wide window the whole map may be visible at less than the smallest distance.</summary>
    float LimitDistance(float distance) => MathF.Min(MathF.Max(distance, MinDis), MaxFitDistance);

    /// <summary>The point of the map's plane at a place of the screen, also beyond the map's edge. Null where the camera looks past the plane.</summary>
    Vector3? PointAt(Vector2 screen)
    {
        var camera = MainCamera!;
        var share = camera.ScreenToViewportPoint(new Vector3(screen, 0)) * 2 - Vector3.One;
        var way = CamTrans.TransformDirection(new Vector3(share.X * HalfViewSlope * Aspect, share.Y * HalfViewSlope, 1));
        return way.Z > 0 ? (CamTrans.Position + way * (Distance / way.Z)) with { Z = Position.Z } : null;
    }

    /// <summary>The box around the corners of the view; empty while one of them shows no map.</summary>
    Bounds GetVisibleArea()
    {
        var (area, view) = (Bounds.Empty, MainCamera!.PixelRect);
        foreach (var corner in (ReadOnlySpan<Vector2>)[view.Min, view.Max, new(view.Min.X, view.Max.Y), new(view.Max.X, view.Min.Y)])
        {
            if (PointAt(corner) is not { } point) return Bounds.Empty;
            area.Add(point);
        }

        return area;
    }

    void FitToScreen()
    {
        ReloadLimitScale();
        if (!MainCamera.Exists()) return;
        fittedScreen = Screen.Size;
        fixedRate = isMatchHeight ? Screen.Height / ViewPortRect.Height : Screen.Width / ViewPortRect.Width;
    }
}
