namespace Zarn;

/// <summary>Moves the planes that relieve the escort straight on, also beyond the end of their route.</summary>
public class ReliefPlanesAction : MirrorActionBase
{
    float speed; // metres a second
    Vector3 dir;

    public override void BuildUnit(Dictionary<byte, object?> unitData, bool revive)
    {
        base.BuildUnit(unitData, revive);
        Enabled = true;
    }

    protected override void OnCreated()
    {
        var route = CfgDataCollection.GetEscortAirbusCfgData();
        var way = route.GetReliefPath()[1].Position - route.GetReliefPath()[0].Position;
        (dir, speed) = (Mathx.Normalize(way), way.Length() / route.ReliefTime);
        Enabled = false;
    }

    protected override void OnUpdate()
    {
        if (UnitManager.CanLocalUpdate) Transform.Translate(dir * (speed * Time.Delta), inWorld: true);
    }
}
