namespace Zarn;

/// <summary>Ray casts against what a plane crashes into: terrain, water and buildings.</summary>
static class AIObstacles
{
    /// <summary>Metres from a plane's centre line at which rays start to cover its wings.</summary>
    public const float WingOffset = 10;

    /// <summary>Metres: the manoeuvre itself, and the turn away from the ground after it.</summary>
    const float AerobaticRoom = 1200;

    static readonly int avoidLayer = LayerMgr.LayerMask_Terrain | LayerMgr.LayerMask_Water | LayerMgr.LayerMask_Building;

    /// <summary>Casts a ray whose origin and direction are given in the plane's own axes.</summary>
    public static bool Hit(Transform plane, Vector3 origin, Vector3 direction, float distance) =>
        Physics.Raycast(plane.Position + plane.TransformDirection(origin), plane.TransformDirection(direction), distance, avoidLayer);

    /// <summary>Whether the way is clear that a plane covers during an aerobatic manoeuvre, when it avoids nothing.</summary>
    public static bool HasRoomFor(Transform plane, AIAerobaticType aerobatic) => aerobatic switch
    {
        AIAerobaticType.left => !Hit(plane, Vector3.Zero, new Vector3(-0.5f, 0, 1), AerobaticRoom),
        AIAerobaticType.right => !Hit(plane, Vector3.Zero, new Vector3(0.5f, 0, 1), AerobaticRoom),
        AIAerobaticType.back => !Hit(plane, Vector3.Zero, -Vector3.UnitZ, AerobaticRoom),
        _ => true,
    };

    /// <summary>Whether any of the rays hits.</summary>
    public static bool Hit(Transform plane, ReadOnlySpan<(Vector3 Origin, Vector3 Direction)> rays, float distance)
    {
        foreach (var (origin, direction) in rays)
            if (Hit(plane, origin, direction, distance))
                return true;

        return false;
    }
}
