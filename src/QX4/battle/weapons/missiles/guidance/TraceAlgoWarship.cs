namespace Zarn;

/// <summary>The guidance of ships' missiles: they rise slowly from the launcher, accelerate, and then follow the target.</summary>
public class TraceAlgoWarship : TraceAlgo
{
    const float Step1Speed = 50; // metres a second, of the climb
    const float Acc2FullSpeedTime = 0.5f;
    const int ReserveDistance = 3000;
    const float AssumedTargetSpeed = 100;

    Stage flyState;
    float flyStateSustain;
    float soloStep1Time;

    /// <summary>The point to fly to if the missile never finds a target.</summary>
    Vector3 reserveTargetPos;

    bool oncePredicted;

    enum Stage { Climb, Accelerate, Pursue }

    /// <param name="traceAbility">Degrees a second that it can turn.</param>
    public void SetUp(MissileProperty missileProperty, UnitManager attacker, Transform transform, Transform? target, float traceAbility, MissileTrace missileTrace)
    {
        Launch(missileProperty, attacker, transform, target, Vector3.Zero, traceAbility, missileTrace);
        SetLaunchAngle();
        reserveTargetPos = transform.Position + (target.Exists()
            ? ReserveDistance * Mathx.Normalize(target.Position - transform.Position)
            : new Vector3(Rng.Range(-ReserveDistance, ReserveDistance), ReserveDistance, Rng.Range(-ReserveDistance, ReserveDistance)));
    }

    public override void Trace(float flyTime, float deltaTime)
    {
        AdvanceStage(deltaTime);
        Speed = MathF.Max(0, MathF.Min(Speed, missileProperty.Speed));
        FlyHalf(deltaTime);
        if (flyState != Stage.Climb) Steer(deltaTime);
        FlyHalf(deltaTime);
        RememberTarget();
    }

    /// <summary>Sets the launch angle: straight up if the flight leaves enough time to turn onto the target, otherwise leaning towards it.</summary>
    void SetLaunchAngle()
    {
        var direction = Vector3.UnitY;
        if (target.Exists())
        {
            var toTarget = target.Position - transform.Position;
            var fromVertical = Mathx.Angle(toTarget, Vector3.UnitY);
            var targetSpeed = MissileTrace.TargetPlane.OrNull()?.GetSpeed() is > 0 and var speed ? speed : AssumedTargetSpeed;
            var closing = missileProperty.Speed + targetSpeed * MathF.Cos(Mathx.Angle(target.Forward, -toTarget) * Mathx.DegToRad);
            var flightTime = toTarget.Length() / MathF.Max(closing, 1); // a target may flee as fast as the missile flies
            var climbTime = MathF.Min(flightTime / 2, 2);
            if (fromVertical < (flightTime - climbTime) * traceAbility)
                soloStep1Time = climbTime;
            else
                direction += Mathx.Normalize(toTarget with { Y = 0 }) * MathF.Tan((fromVertical - flightTime / 2 * traceAbility) * Mathx.DegToRad);
        }

        transform.Rotation = Mathx.LookRotation(direction);
    }

    void AdvanceStage(float deltaTime)
    {
        if (flyState == Stage.Pursue) return;
        flyStateSustain += deltaTime;
        if (flyState == Stage.Climb)
        {
            Speed = Step1Speed;
            if (flyStateSustain >= soloStep1Time) (flyState, flyStateSustain) = (Stage.Accelerate, 0);
        }
        else if (flyStateSustain < Acc2FullSpeedTime)
        {
            Speed = EaseOutCubic(Step1Speed, missileProperty.Speed, flyStateSustain / Acc2FullSpeedTime);
        }
        else
        {
            (flyState, Speed) = (Stage.Pursue, missileProperty.Speed);
        }
    }

    void Steer(float deltaTime)
    {
        if (HasTarget)
        {
            var aim = PredictTarget(Speed, deltaTime);
            oncePredicted = true;
            if (HasLostShooter || (flyState == Stage.Pursue && AngleToTarget() > missileProperty.MaxRotateAngle)) SetTargetNull(needSendMsg: true);
            TurnTowards(aim, traceAbility * deltaTime);
        }
        else if (!oncePredicted)
        {
            TurnTowards(reserveTargetPos, traceAbility * deltaTime);
        }
    }
}
