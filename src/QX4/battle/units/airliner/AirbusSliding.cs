/*
 * Rolls the airliner in a straight line, fixed on entry, to point 3 of the route. OnUpdate
 * advances the clock through OnFollow, adapts the speed and takes a step. When the time is up or
 * the end is reached it enters the plain AirbusState, and OnExit puts the airliner exactly on End.
 */
namespace Zarn;

/// <summary>Round 4: the airliner rolls out on the runway, where tanks can attack it.</summary>
public class AirbusSliding : AirbusState
{
    Vector3 slideDir;
    float slideTime;
    float slideTotalTime;

    public bool IsRolling => slideTime < slideTotalTime;

    static Vector3 End => Route.GetAirbusPoint(3).Position;

    public override void OnEnter(object? param)
    {
        base.OnEnter(param);
        Airbus.GetComponent<MissileTarget>().OrNull()?.ChangeTargetType(TargetType.Ground, unlock: true);
        if (Airbus.flyAudio.Exists()) Airbus.flyAudio.Mute = true;
        var plane = Airbus.Transform;
        plane.Euler = new Vector3(0, plane.Euler.Y, 0);
        slideTime = 0;
        slideTotalTime = Route.AirbusSlideTime;
        slideDir = Mathx.Normalize(End - plane.Position);
        ShowActivity(null);
    }

    public override void OnUpdate()
    {
        if (!IsRolling)
        {
            machine.EnterState<AirbusState>();
            return;
        }

        OnFollow();
        var (plane, left) = (Airbus.Transform, slideTotalTime - slideTime);
        if (left > 0)
        {
            var neededSpeed = Vector3.Distance(End, plane.Position) / left;
            // Closes a growing share of the gap each frame: 2 seconds into a slide of 10, a fifth
            // of it.
            Airbus.MoveSpeed += (neededSpeed - Airbus.MoveSpeed) * Mathx.Clamp01(slideTime / slideTotalTime);
        }

        var next = plane.Position + slideDir * (Time.SmoothDelta * Airbus.MoveSpeed);
        // A product of zero or less means that this step would reach or pass End.
        if (Vector3.Dot(slideDir, End - next) <= 0) machine.EnterState<AirbusState>();
        else plane.Position = next;
    }

    /// <summary>
    /// Followers count the time too, so IsRolling also holds for them.
    /// </summary>
    public override void OnFollow() => slideTime += Time.SmoothDelta;

    public override void OnExit()
    {
        Airbus.Transform.Position = End;
        ShowActivity(null, VerticalOverflow.Truncate);
    }
}
