namespace Zarn;

/// <summary>Overtakes the target on its right.</summary>
public class AIPlaneState_UpSpeedThruPreR : AIPlaneState_UpSpeedThruPre
{
    public override AIPlaneStateType StateType => AIPlaneStateType.UpSpeedThruPreR;

    protected override int GetSide() => 1;
}
