namespace Zarn;

/// <summary>Round 1: from the start of the route to the holding circle.</summary>
public class AirbusFly : AirbusMove
{
    public override void OnEnter(object? param)
    {
        base.OnEnter(param);
        Airbus.Place(Route.GetAirbusPoint(0));
        Target = Route.GetAirbusPoint(1);
    }
}
