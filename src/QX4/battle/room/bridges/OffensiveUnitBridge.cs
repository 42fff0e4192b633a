using Nexo;
using Zarn;
using Table = System.Collections.Generic.Dictionary<byte, object?>;

/// <summary>The bridge of units that can fire. It repeats the shots reported by other clients.</summary>
public abstract class OffensiveUnitBridge(Unit unit, UnitHierarchyKeeper keeper) : UnitBridge(unit, keeper)
{
    /// <summary>The unit that fires; null if it is dead here, because a shot can arrive after its shooter's death.</summary>
    protected UnitManager? Shooter => UnitManager.Exists() && UnitManager.IsAlive ? UnitManager : null;

    public void MissileFire(Table content) => Shooter.OrNull()?.MissileFire(content);

    public void CannonFire(Table content) => Shooter.OrNull()?.CannonFire(content);

    public void LaserFire(Table content) => Shooter.OrNull()?.LaserFire(content);

    public void TankFire(Table content) => Shooter.OrNull()?.TankFire(content);

    public void RailGunFire(Table content) => Shooter.OrNull()?.RailGunFire(content);
}
