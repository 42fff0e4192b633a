using Zarn;

namespace Nexo;

/// <summary>The escorted airliner. Its state is streamed like a plane's, but it has no weapons and no manoeuvres.</summary>
public class AirbusAgent : PlaneAgent
{
    public override OffensiveUnitBridge? OffensiveUnitBridge => null;

    protected override UnitBridge CreateBridge() => new PlaneBridge(this, Required(WorldObjectCreator.CreateNpcAirbus(Coord.Position, Coord.Angle)));

    protected override SerializeFlyState ComposeFlyState(PlaneBridge plane) => SerializeFlyState.None;
}
