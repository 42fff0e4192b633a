namespace Zarn;

/// <summary>Overtakes the target on its left at high speed, then cuts across its nose.</summary>
public class AIMs_etc_leftCross : AIMoveStateGen
{
    const float Stage1Sustain = 12;
    const float Stage2Sustain = 4;
    const float MetresAside = 300;
    const float CrossingAngle = 45;

    int stage;
    float stageSustain;

    protected virtual bool leftSide => true;

    /// <summary>True if the plane is beside the target.</summary>
    public bool IsAreaToStage2(int area) => area == (leftSide ? 7 : 2);

    /// <summary>True if the plane is in front of the target or on its other side.</summary>
    public bool IsAreaToBreak(int area) => area is 1 or 8 || area == (leftSide ? 2 : 7);

    public override void AIEnter(AIEntity entity)
    {
        base.AIEnter(entity);
        (stage, stageSustain) = (1, 0);
    }

    protected override void Fly(AIEntity entity)
    {
        Steer(entity, entity.lastRunAwayQuaternion = AttitudeFor(entity));
        stageSustain += Time.Delta;
        var area = DetectTargetArea(entity);
        if (stage == 1 && IsAreaToStage2(area))
            (stage, stageSustain) = (2, 0);
        else if (stage == 1 ? stageSustain > Stage1Sustain || IsAreaToBreak(area) : stageSustain > Stage2Sustain)
            SwitchState(entity);
    }

    Quaternion AttitudeFor(AIEntity entity)
    {
        if (entity.AttackTarget.OrNull() is not { } target) return Quaternion.Identity;
        var side = leftSide ? -1 : 1;
        return stage == 1
            ? LookAt(entity, target.Position + target.Right * (side * MetresAside))
            : Mathx.LookRotation(AIUtils.Yaw(target.Forward, -side * CrossingAngle));
    }
}
