namespace Zarn;

/// <summary>What one sees of a unit with a turret.</summary>
public abstract class BatteryHierarchyKeeper : UnitHierarchyKeeper
{
    [Stored] public VirtualBarrel? VirtualBarrel;

    /// <summary>It is mounted on a warship.</summary>
    public bool IsOnShip { get; set; }
}
