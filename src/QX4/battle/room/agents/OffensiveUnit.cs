using Table = System.Collections.Generic.Dictionary<byte, object?>;

namespace Nexo;

/// <summary>Base of units that can fire. Fire events that arrive before the scene unit exists are lost.</summary>
public class OffensiveUnit : Unit
{
    public virtual OffensiveUnitBridge? OffensiveUnitBridge => Bridge as OffensiveUnitBridge;

    public void CannonFire(Table content) => OffensiveUnitBridge?.CannonFire(content);

    public void MissileFire(Table content) => OffensiveUnitBridge?.MissileFire(content);

    public void LaserFire(Table content) => OffensiveUnitBridge?.LaserFire(content);

    public void TankFire(Table content) => OffensiveUnitBridge?.TankFire(content);

    public void RailGunFire(Table content) => OffensiveUnitBridge?.RailGunFire(content);
}
