using Nexo;

namespace Zarn;

/// <summary>The airliner flies straight ahead during the opening cutscene.</summary>
public class AirbusMovieFly : AirbusState
{
    float _moveSpeed;

    static bool IsOver => BattlefieldMgr.Inst.GameTime / 1000 >= Route.BeforeStartTime;

    public override void OnEnter(object? param)
    {
        base.OnEnter(param);
        Airbus.wheel.OrNull()?.SetActive(false);
        _moveSpeed = AirbusControl.RouteSpeed;
    }

    public override void OnUpdate()
    {
        Airbus.Transform.Translate(Vector3.UnitZ * (_moveSpeed * Time.SmoothDelta));
        OnFollow();
    }

    public override void OnFollow()
    {
        if (IsOver) _machine.EnterState<AirbusFly>();
    }
}
