namespace Zarn;

/// <summary>Flies the aerobatic manoeuvres of both brains. It keeps state from one manoeuvre to the next, so each brain has its own.</summary>
sealed class AIAerobaticFlight(IAIPlaneEntity entity)
{
    const float HoldSeconds = 1;
    const float SlideSpeed = 200;
    const float LevelOutRate = 120; // degrees a second
    const float LevelTolerance = 0.5f;

    Sweep sweep;
    AITimer hold;
    Quaternion reverseRotation;
    float horizSpeed = SlideSpeed; // only a brain's first roll starts at full sideways speed
    float slideVelocity;
    float levelVelocity;

    Transform Plane => entity.AITrans;

    /// <summary>Prepares a manoeuvre. Call it before its first frame.</summary>
    public void Begin()
    {
        reverseRotation = Plane.Rotation * Mathx.Euler(180, 0, 180);
        sweep = default;
        slideVelocity = 0;
        levelVelocity = 0;
    }

    /// <summary>Flies one frame. False when the manoeuvre is over.</summary>
    public bool Step(AIAerobaticType type) => type switch
    {
        AIAerobaticType.left => HorizRoll(-1),
        AIAerobaticType.right => HorizRoll(1),
        AIAerobaticType.back => DoBack(),
        AIAerobaticType.rapidBack => DoRapidBack(),
        _ => DoTop(),
    };

    bool DoTop() => PitchUp(limit: 70, goal: 90, smoothTime: 0.5f) || !hold.IsDue;

    bool DoBack() => PitchUp(limit: 180, goal: 270, smoothTime: 1) || !hold.IsDue || LevelOut();

    bool DoRapidBack()
    {
        if (!entity.AttackTarget.Exists()) return false;
        if (!PitchUp(limit: 235, goal: 325, smoothTime: 2.5f)) return LevelOut();
        if (AIUtils.AngleOffNose(Plane, entity.AttackTarget.Position) < 10) sweep.IsDone = true;
        return true;
    }

    /// <param name="direct">-1 left, 1 right.</param>
    bool HorizRoll(int direct)
    {
        if (sweep.IsDone)
        {
            horizSpeed = 0;
            return false;
        }

        entity.Fighter.Rotate(new Vector3(0, 0, -direct * sweep.Step(limit: 720, goal: 810, smoothTime: 1)));
        horizSpeed = Mathx.SmoothDamp(horizSpeed, sweep.Angle <= 360 ? SlideSpeed : 0, ref slideVelocity, 0.5f, Time.Delta);
        Plane.Translate(new Vector3(horizSpeed * direct * Time.Delta, 0, 0));
        return true;
    }

    /// <summary>Raises the nose; false once it is up. The hold time counts from then.</summary>
    bool PitchUp(float limit, float goal, float smoothTime)
    {
        if (sweep.IsDone) return false;
        Plane.Rotate(new Vector3(-sweep.Step(limit, goal, smoothTime), 0, 0));
        hold.Start(HoldSeconds);
        return true;
    }

    /// <summary>Rolls upright on the reversed heading; false once the plane is level.</summary>
    bool LevelOut()
    {
        var roll = Mathx.SmoothDampAngle(entity.Fighter.LocalEuler.Z, 0, ref levelVelocity, 0.3f, Time.Delta);
        entity.Fighter.LocalEuler = new Vector3(0, 0, roll);
        Plane.Rotation = Mathx.RotateTowards(Plane.Rotation, reverseRotation, LevelOutRate * Time.Delta);
        return Mathx.Angle(Plane.Rotation, reverseRotation) >= LevelTolerance || MathF.Abs(Mathx.DeltaAngle(roll, 0)) > LevelTolerance;
    }

    /// <summary>An angle that eases toward a goal beyond its limit, so that it starts softly and still reaches the limit briskly.</summary>
    struct Sweep
    {
        public float Angle;
        public bool IsDone;
        float velocity;

        /// <summary>The degrees to turn in this frame. Their sum is exactly the limit.</summary>
        public float Step(float limit, float goal, float smoothTime)
        {
            var before = Angle;
            Angle = MathF.Min(Mathx.SmoothDamp(Angle, goal, ref velocity, smoothTime, Time.Delta), limit);
            IsDone = Angle == limit;
            return Angle - before;
        }
    }
}
