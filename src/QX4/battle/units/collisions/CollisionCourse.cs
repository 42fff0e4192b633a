namespace Zarn;

/// <summary>Looks ahead for what stands on the ground or flies and is solid: buildings, the space elevator, ships and the drone carrier.</summary>
public static class CollisionCourse
{
    const float WingOffset = 12; // metres; a wing is enough for a crash

    // Facilities that aren't units are in the terrain's layer, and a ship's masts are a crash zone.
    static readonly int layers =
        LayerMgr.LayerMask_Building | LayerMgr.LayerMask_Terrain | 1 << LayerMgr.Layer_PZFightUnit | 1 << LayerMgr.Layer_VirtualTrigger;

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
        && hit.Collider is not HeightField // the ground itself: who flies low has time to clear it
        && hit.Collider.WorldObject.Tag is not (LayerMgr.Tag_FlyRoad or LayerMgr.Tag_Runway);
}
