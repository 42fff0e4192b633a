namespace Zarn;

/// <summary>Pulls straight up below a fixed height, whatever lies below. No brain uses it by default.</summary>
[PublicApi]
public class AIPlaneGlobalState_AvoidTerrianByHeight : AIPlaneGlobalState_TimedTurn
{
    public override AIPlaneStateType StateType => AIPlaneStateType.AvoidTerrianByHeight;

    protected override float Duration => 2;

    protected override float RotateSpeed => entity.RotateSpeed;

    protected override bool StandsAside => AIUtils.IsCloseToRecaptureFlag(entity);

    protected override Quaternion? FindEscape() => AITimedTurn.EscapeFromLow(Plane);
}
