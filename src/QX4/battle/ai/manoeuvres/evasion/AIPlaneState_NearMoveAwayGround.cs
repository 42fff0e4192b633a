namespace Zarn;

/// <summary>Turns away from a ground target: slowly and tightly at first, then fast once the nose points away.</summary>
public class AIPlaneState_NearMoveAwayGround : AIPlaneState_NearMoveAway
{
    const float SpeedCheckInterval = 0.2f;

    AITimer speedCheck;

    public override AIPlaneStateType StateType => AIPlaneStateType.NearMoveAwayGround;

    protected override AIStateChecks Checks => AIStateChecks.Distance;

    public override void Enter(AIPlaneEntity entity)
    {
        base.Enter(entity);
        speedCheck = default;
    }

    protected override void Rotate()
    {
        if (speedCheck.Every(SpeedCheckInterval))
            entity.SpeedStatus = AIUtils.AngleOffNose(Plane, targetPosition) < 45 ? AIPlaneSpeedStatus.up : AIPlaneSpeedStatus.down;

        base.Rotate();
    }
}
