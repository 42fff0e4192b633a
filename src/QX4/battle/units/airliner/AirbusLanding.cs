namespace Zarn;

/// <summary>Round 3: the airliner descends to the runway. It always ends at the touch-down point, even if the next round begins early.</summary>
public class AirbusLanding : AirbusMove
{
    /// <summary>Seconds for levelling out, and for the landing gear to come out.</summary>
    const float LandTime = 3;

    /// <summary>The height in metres at which levelling out begins.</summary>
    const float LandHeight = 100;

    /// <summary>On a client that follows, the airliner counts as landed within so many metres of its point.</summary>
    const float TouchDownDistance = 1;

    float tiltSeconds; // for which the nose still goes down
    float rotateSpeed;
    bool canStartLanding;

    public override void OnEnter(object? param)
    {
        base.OnEnter(param);
        (tiltSeconds, Target) = (Airbus.rotateTime, Route.GetAirbusPoint(2));
        Airbus.MoveSpeed = Vector3.Distance(Airbus.Transform.Position, Target.Position) / Route.AirbusLandingTime;
        rotateSpeed = Airbus.tiltAngleLanding / MathF.Max(Airbus.rotateTime, 1);
        ShowActivity("LandingInProgress");
    }

    public override void OnUpdate()
    {
        if (Airbus.IsLanded) return;
        base.OnUpdate();
        if (canStartLanding) return;
        if (tiltSeconds > 0) Airbus.Transform.Rotate(new Vector3(Time.SmoothDelta * rotateSpeed, 0, 0));
        tiltSeconds -= Time.SmoothDelta;
        if (TryLowerWheel()) Airbus.Transform.TweenRotation(Mathx.Euler(Target.Angle), LandTime).SetEase(Ease.OutCubic);
    }

    public override void OnFollow()
    {
        if (Airbus.IsLanded) return;
        if (!canStartLanding) TryLowerWheel();
        if (Vector3.Distance(Airbus.Transform.Position, Target.Position) < TouchDownDistance) Finish();
    }

    public override void OnExit()
    {
        if (!Airbus.IsLanded) Finish();
    }

    protected override void Finish()
    {
        Airbus.IsLanded = true;
        if (Airbus.flyAudio.Exists()) Airbus.flyAudio.Mute = true;
        Airbus.Place(Target);
        ShowWheel(1);
    }

    bool TryLowerWheel()
    {
        if (Airbus.Transform.Position.Y > LandHeight) return false;
        canStartLanding = true;
        ShowWheel(0);
        Airbus.wheel.OrNull()?.Transform.TweenScale(1, LandTime);
        return true;
    }

    void ShowWheel(float scale)
    {
        if (!Airbus.wheel.Exists()) return;
        Airbus.wheel.SetActive(true);
        Airbus.wheel.Transform.LocalScale = new Vector3(scale);
    }
}
