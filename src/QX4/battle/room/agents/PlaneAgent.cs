namespace Nexo;

/// <summary>Not built yet: passes the room's fire events on to its bridge.</summary>
public class PlaneAgent : OffensiveUnit
{
    public void DecoyFire(Dictionary<byte, object?> content) { }

    public void ReleaseColorSmoke(Dictionary<byte, object?> content) { }

    public void SwitchWeapon(Dictionary<byte, object?> content) { }
}
