namespace Zarn;

/// <summary>Ray casts against what a plane crashes into: terrain, water and buildings.</summary>
static class AIObstacles
{
    /// <summary>Distance in metres from a plane's centre line at which rays start, to cover its wings.</summary>
    public const float WingOffset = 10;

    /// <summary>The distance in metres that an aerobatic manoeuvre covers, roughly.</summary>
    const float AerobaticLength = 600;

    static readonly int avoidLayer = LayerMgr.LayerMask_Terrain | LayerMgr.LayerMask_Water | LayerMgr.LayerMask_Building;

    /// <summary>Casts a ray with origin and direction in the plane's local space.</summary>
    public static bool Hit(Transform plane, Vector3 origin, Vector3 direction, float distance, int moreLayers = 0) =>
        Physics.Raycast(plane.Position + plane.TransformDirection(origin), plane.TransformDirection(direction), distance, avoidLayer | moreLayers);

    /// <summary>True if an aerobatic manoeuvre, during which obstacles are ignored, stays clear of the ground and inside the flight box.</summary>
    public static bool HasRoomFor(Transform plane, AIAerobaticType aerobatic)
    {
        var way = Vector3.Normalize(aerobatic switch
        {
            AIAerobaticType.left => new Vector3(-0.5f, 0, 1),
            AIAerobaticType.right => new Vector3(0.5f, 0, 1),
            AIAerobaticType.top => new Vector3(0, 1, 0.5f),
            _ => -Vector3.UnitZ,
        });
        return !Hit(plane, Vector3.Zero, way, 2 * AerobaticLength) // as much again to pull away afterwards
            && AICfg.Boundary.CheckPos(plane.Position + plane.TransformDirection(way) * AerobaticLength);
    }

    /// <summary>True if any of the rays hits something.</summary>
    public static bool Hit(Transform plane, ReadOnlySpan<(Vector3 Origin, Vector3 Direction)> rays, float distance, int moreLayers = 0)
    {
        foreach (var (origin, direction) in rays)
            if (Hit(plane, origin, direction, distance, moreLayers))
                return true;

        return false;
    }
}
