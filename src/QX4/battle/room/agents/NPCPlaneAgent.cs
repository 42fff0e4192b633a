using Zarn;

namespace Nexo;

/// <summary>An AI plane that doesn't replace a player. Drones start at the next exit of their carrier.</summary>
public class NPCPlaneAgent : PlaneAgent
{
    protected override UnitBridge CreateBridge()
    {
        var carrier = BattlefieldMgr.Inst.GetUnit(ParentHashCode).OrNull()?.Bridge?.Keeper as DroneCarrierHierarchyKeeper;
        var (position, angle) = carrier.Exists() ? carrier.GetDroneCoord() : (Coord.Position, Coord.Angle);
        return new PlaneBridge(this, Required(WorldObjectCreator.CreateNpcPlane(position, angle)));
    }
}
