namespace Zarn;

/// <summary>Overtakes the target on its left.</summary>
public class AIPlaneState_UpSpeedThruPreL : AIPlaneState_UpSpeedThruPre
{
    public override AIPlaneStateType StateType => AIPlaneStateType.UpSpeedThruPreL;

    protected override int GetSide() => -1;
}
