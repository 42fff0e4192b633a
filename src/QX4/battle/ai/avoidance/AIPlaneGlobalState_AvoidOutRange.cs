/*
 * Supplies the timed turn of the base class with a heading to the box's centre. At 40 degrees per
 * second, even a reversal takes 4.5 of the 6 seconds.
 */
namespace Zarn;

/// <summary>Turns a plane that has left the flight box toward the box's centre.</summary>
public class AIPlaneGlobalState_AvoidOutRange : AIPlaneGlobalState_TimedTurn
{
    TerrainBoundaryItem boundary;

    public override AIPlaneStateType StateType => AIPlaneStateType.AvoidOutRange;

    protected override float Duration => 6;

    protected override float RotateSpeed => 40;

    protected override bool StandsAside => entity.IsInAerobatic || AIUtils.IsRecaptureFlag(entity);

    public override void Enter(AIPlaneEntity entity)
    {
        base.Enter(entity);
        // Read only here, so a box loaded later takes effect at the next Enter.
        boundary = AICfg.Boundary;
    }

    protected override Quaternion? FindEscape() => AITimedTurn.EscapeFromOutside(Plane, boundary);
}
