namespace Zarn;

/// <summary>Chases a point on the target's right.</summary>
public class AIPlaneState_NearSpiralR : AIPlaneState_NearSpiral
{
    public override AIPlaneStateType StateType => AIPlaneStateType.NearSpiralR;

    protected override int GetSide() => 1;
}
