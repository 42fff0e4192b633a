namespace Zarn;

/// <summary>Base of states in which the airliner flies to a point of its route and waits there.</summary>
public abstract class AirbusMove : AirbusState
{
    protected Coord Target;

    public override void OnUpdate()
    {
        var (plane, delta) = (Airbus.Transform, Time.SmoothDelta);
        var way = Target.Position - plane.Position;
        var next = plane.Position + Mathx.Normalize(way) * (delta * Airbus.MoveSpeed);
        var hasArrived = Vector3.Dot(way, next - Target.Position) >= 0;
        plane.Position = hasArrived ? Target.Position : next;

        var euler = plane.Euler;
        euler.Y += Mathx.DeltaAngle(euler.Y, Target.Angle.Y) * Mathx.Clamp01(delta * Airbus.rotateYSpeed);
        plane.Euler = euler;
        if (hasArrived) Finish();
    }

    /// <summary>Called every frame after the arrival.</summary>
    protected virtual void Finish() { }
}
