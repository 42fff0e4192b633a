namespace Zarn;

/// <summary>Round 2: the airliner circles to the left until the runway is free.</summary>
public class AirbusCircling : AirbusState
{
    float circleAngleSpeed; // share of the heading error that a frame corrects; rises to 1

    public override void OnEnter(object? param)
    {
        base.OnEnter(param);
        Airbus.Place(Route.GetAirbusPoint(1));
        ShowActivity("Hovering");
    }

    public override void OnUpdate()
    {
        var (plane, delta) = (Airbus.Transform, Time.SmoothDelta);
        var centreAngle = Mathx.Angle(plane.Forward, Route.AirbusCirclePoint - plane.Position);
        circleAngleSpeed = Mathx.SmoothStep(MathF.Max(circleAngleSpeed, delta), 1, delta);
        plane.Rotate(new Vector3(0, (90 - centreAngle) * Mathx.Clamp01(circleAngleSpeed), 0));
        plane.Translate(Vector3.UnitZ * (delta * Airbus.MoveSpeed));
    }
}
