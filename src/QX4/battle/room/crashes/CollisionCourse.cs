namespace Zarn;

/// <summary>Looks ahead for what stands on the ground or flies and is solid: buildings, ships and the drone carrier.</summary>
public static class CollisionCourse
{
    const float WingOffset = 12; // metres; a wing is enough for a crash

    static readonly int layers = LayerMgr.LayerMask_Building | 1 << LayerMgr.Layer_VirtualTrigger; // a ship's masts are a crash zone

    /// <summary>
    /// True if a plane that keeps its course hits something within so many seconds. Scripts ask in every frame, so position and velocity (metres a
    /// second) come as plain numbers, which allocate nothing.
    /// </summary>
    public static bool LeadsIntoObstacle(float x, float y, float z, float vx, float vy, float vz, float seconds)
    {
        var (place, velocity) = (new Vector3(x, y, z), new Vector3(vx, vy, vz));
        var wing = Mathx.Normalize(new Vector3(vz, 0, -vx)) * WingOffset;
        return Hits(place, velocity, seconds) || Hits(place + wing, velocity, seconds) || Hits(place - wing, velocity, seconds);
    }

    static bool Hits(Vector3 place, Vector3 velocity, float seconds) =>
        Physics.Raycast(place, Mathx.Normalize(velocity), out var hit, velocity.Length() * seconds, layers)
        && hit.Collider.WorldObject.Tag is not (LayerMgr.Tag_FlyRoad or LayerMgr.Tag_Runway);
}
