namespace Zarn;

/// <summary>Base of missile guidance. It moves the missile's transform. Once the target is lost, it isn't followed again.</summary>
public abstract class TraceAlgo
{
    /// <summary>
    /// Seconds by which a missile aims further ahead than its time to the target. It makes missiles pass in front of a plane that turns in time, above all
    /// of one that comes towards them.
    /// </summary>
    const float ExtraLead = 1 / 60f;

    protected MissileTrace MissileTrace;
    protected MissileProperty missileProperty;
    protected Transform transform;
    protected Transform? target;

    /// <summary>The turn rate in degrees per second.</summary>
    protected float traceAbility;

    UnitManager attacker;
    Vector3 targetPositionOffset;
    Vector3 lastTargetPosition;
    bool isTargetLocalPlayer;

    /// <summary>Speed in metres per second.</summary>
    public float Speed { get; protected set; }

    protected bool HasTarget => target.Exists() && target.WorldObject.ActiveInScene;

    protected Vector3 TargetPoint => target!.Position + targetPositionOffset;

    /// <summary>True if the shooter is dead in an offline battle, where missiles are guided only while it lives.</summary>
    protected bool HasLostShooter => !(attacker.Exists() && attacker.IsAlive) && BattleContext.IsOfflineMode;

    /// <summary>Steers and moves the missile for one frame.</summary>
    /// <param name="flyTime">Seconds since the launch.</param>
    public abstract void Trace(float flyTime, float deltaTime);

    /// <param name="needSendMsg">True tells the other clients that the lock is lost.</param>
    public virtual void SetTargetNull(bool needSendMsg)
    {
        target = null;
        MissileTrace.SetTaregtNullFromTrace(needSendMsg);
    }

    protected static float EaseOutCubic(float from, float to, float progress) => from + (to - from) * Ease.OutCubic.At(progress);

    protected void Launch(MissileProperty missileProperty, UnitManager attacker, Transform transform, Transform? target, Vector3 targetOffset,
        float traceAbility, MissileTrace missileTrace)
    {
        this.missileProperty = missileProperty;
        this.attacker = attacker;
        this.transform = transform;
        this.traceAbility = traceAbility;
        MissileTrace = missileTrace;
        (this.target, targetPositionOffset) = (target, targetOffset);
        isTargetLocalPlayer = missileTrace.TargetPlane is PlayerPlaneAction;
        RememberTarget();
    }

    /// <summary>The predicted position of the target when a missile with this speed reaches it, based on its last movement.</summary>
    protected Vector3 PredictTarget(float speed, float deltaTime)
    {
        var point = TargetPoint;
        var stepTime = isTargetLocalPlayer ? Time.SmoothDelta : deltaTime; // the flight model moves by the smoothed frame time
        if (stepTime <= 0 || speed <= 0) return point;
        var timeToGo = Vector3.Distance(point, transform.Position) / speed;
        var headStart = deltaTime / 2; // the target has already moved for the whole frame, the missile for half of it
        return point + (point - lastTargetPosition) / stepTime * (timeToGo + ExtraLead - headStart);
    }

    /// <remarks>Not by <c>Mathx.RotateTowards</c>: it snaps across the last 0.16°, which at 144 frames a second is twice a slow missile's turn rate.</remarks>
    protected void TurnTowards(Vector3 point, float maxDegrees)
    {
        var (forward, direction) = (transform.Forward, Mathx.Normalize(point - transform.Position));
        var axis = Vector3.Cross(forward, direction);
        var angle = MathF.Atan2(axis.Length(), Vector3.Dot(forward, direction)) * Mathx.RadToDeg;
        transform.Rotation = Mathx.AngleAxis(MathF.Min(angle, maxDegrees), axis) * transform.Rotation;
    }

    protected float AngleToTarget() => Mathx.Angle(TargetPoint - transform.Position, transform.Forward);

    /// <summary>
    /// Moves the missile by half a frame. Call it before and after the steering: with the whole way after it, the path would bend earlier the longer a
    /// frame is, and missiles would hit more often at low frame rates.
    /// </summary>
    protected void FlyHalf(float deltaTime) => transform.Translate(new Vector3(0, 0, Speed * deltaTime / 2));

    /// <summary>Keeps the target's position for the next frame's prediction.</summary>
    protected void RememberTarget()
    {
        if (target.Exists()) lastTargetPosition = TargetPoint;
    }
}
