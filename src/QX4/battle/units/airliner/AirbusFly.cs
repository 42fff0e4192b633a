using Nexo;

namespace Zarn;

/// <summary>Round 1: the airliner flies from the start of its route to the holding circle.</summary>
public class AirbusFly : AirbusMove
{
    public override void OnEnter(object? param)
    {
        base.OnEnter(param);
        Airbus.Place(Route.GetAirbusPoint(0));
        Target = Route.GetAirbusPoint(1);

        // Who joins late finds it on its way.
        var seconds = Math.Max(0, BattlefieldMgr.Inst.GameTime / 1000 - Route.BeforeStartTime);
        Airbus.Transform.Position = Mathx.MoveTowards(Airbus.Transform.Position, Target.Position, seconds * Airbus.MoveSpeed);
    }
}
