namespace Zarn;

/// <summary>Chases a point just beside the target.</summary>
public abstract class AIPlaneState_NearSpiral : AIPlaneState_CfgState
{
    const float SideDistance = 20;

    protected override AIStateChecks Checks => AIStateChecks.All;

    /// <summary>-1 on the target's left, 1 on its right.</summary>
    protected abstract int GetSide();

    protected override void Rotate() => SteerTo(Target.Position + Target.Right * (SideDistance * GetSide()));
}
