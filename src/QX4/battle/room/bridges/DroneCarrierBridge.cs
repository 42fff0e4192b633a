using Nexo;
using Zarn;

/// <summary>The bridge of the drone carrier.</summary>
public class DroneCarrierBridge(Unit unit, UnitHierarchyKeeper keeper) : OffensiveUnitBridge(unit, keeper);
