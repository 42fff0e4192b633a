namespace Zarn;

/// <summary>Ray casts against what a plane crashes into: terrain, water and buildings.</summary>
static class AIObstacles
{
    /// <summary>Metres from a plane's centre line at which rays start to cover its wings.</summary>
    public const float WingOffset = 10;

    static readonly int avoidLayer = LayerMgr.LayerMask_Terrain | LayerMgr.LayerMask_Water | LayerMgr.LayerMask_Building;

    /// <summary>Casts a ray whose origin and direction are given in the plane's own axes.</summary>
    public static bool Hit(Transform plane, Vector3 origin, Vector3 direction, float distance) =>
        Physics.Raycast(plane.Position + plane.TransformDirection(origin), plane.TransformDirection(direction), distance, avoidLayer);

    /// <summary>Whether any of the rays hits.</summary>
    public static bool Hit(Transform plane, ReadOnlySpan<(Vector3 Origin, Vector3 Direction)> rays, float distance)
    {
        foreach (var (origin, direction) in rays)
            if (Hit(plane, origin, direction, distance))
                return true;

        return false;
    }
}
