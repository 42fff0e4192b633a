namespace Zarn;

/// <summary>Chases a point on the target's left.</summary>
public class AIPlaneState_NearSpiralL : AIPlaneState_NearSpiral
{
    public override AIPlaneStateType StateType => AIPlaneStateType.NearSpiralL;

    protected override int GetSide() => -1;
}
