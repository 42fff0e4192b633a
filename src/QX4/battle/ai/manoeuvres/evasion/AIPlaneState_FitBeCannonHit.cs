namespace Zarn;

/// <summary>Crosses in front of the target's nose, which offers the target a cannon shot.</summary>
public abstract class AIPlaneState_FitBeCannonHit : AIPlaneState_CfgState
{
    const float DistanceAhead = 500;

    protected override AIStateChecks Checks => AIStateChecks.Target;

    /// <summary>-1 when coming from the target's left, 1 from its right.</summary>
    protected abstract int GetSide();

    protected override void Rotate() => SteerTo(Target.Position + AIUtils.Yaw(Target.Forward, GetSide()) * DistanceAhead);
}
