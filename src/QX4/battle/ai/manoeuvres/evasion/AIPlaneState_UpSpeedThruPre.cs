namespace Zarn;

/// <summary>Flies beside the target and then crosses in front of it with <see cref="AIPlaneState_FitBeCannonHit"/>.</summary>
public abstract class AIPlaneState_UpSpeedThruPre : AIPlaneState_CfgState
{
    const float SideDistance = 300;
    const int CheckFrameInterval = 2;

    int nextCheckFrame;

    protected override AIStateChecks Checks => AIStateChecks.Distance | AIStateChecks.OwnSector;

    public override void Enter(AIPlaneEntity entity)
    {
        base.Enter(entity);
        nextCheckFrame = Time.FrameCount + CheckFrameInterval;
    }

    /// <summary>-1 on the target's left, 1 on its right.</summary>
    protected abstract int GetSide();

    protected override void Rotate()
    {
        SteerTo(Target.Position + Target.Right * (SideDistance * GetSide()));
        Check();
    }

    void Check()
    {
        if (Time.FrameCount < nextCheckFrame) return;
        nextCheckFrame = Time.FrameCount + CheckFrameInterval;
        var (levelSector, crossing) = GetSide() < 0 ? (7, AIPlaneStateType.FitBeCannonHitL2R) : (2, AIPlaneStateType.FitBeCannonHitR2L);
        if (AIUtils.CalcRelativeArea(Target, Plane.Position) == levelSector) Machine.ForceState(crossing);
    }
}
