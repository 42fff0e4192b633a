namespace Nexo;

/// <summary>Not built yet: passes the room's fire events on to its bridge.</summary>
public class OffensiveUnit : Unit
{
    public void CannonFire(Dictionary<byte, object?> content) { }

    public void MissileFire(Dictionary<byte, object?> content) { }

    public void LaserFire(Dictionary<byte, object?> content) { }

    public void TankFire(Dictionary<byte, object?> content) { }
}
