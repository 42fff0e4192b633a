namespace Zarn;

/// <summary>The smallest global state, as an example for new ones. It never claims a frame.</summary>
public class AIPlaneGlobalState_Sample : AIPlaneState
{
    public override AIPlaneStateType StateType => AIPlaneStateType.Sample;

    public override bool Excute() => false;
}
