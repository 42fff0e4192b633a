/*
 * Aims at the target's current position with no lead or offset, so the path bends whenever the
 * target moves.
 */
namespace Zarn;

/// <summary>Rushes straight at the target.</summary>
public class AIPlaneState_NearFaceRush : AIPlaneState_CfgState
{
    public override AIPlaneStateType StateType => AIPlaneStateType.NearFaceRush;

    protected override AIStateChecks Checks => AIStateChecks.All;

    protected override void Rotate() => SteerTo(Target.Position);
}
