/*
 * Moves the airliner along its own forward axis until IsOpening turns false, then enters
 * AirbusFly; a client that follows makes only that check and leaves the position alone.
 */
namespace Zarn;

/// <summary>The airliner flies straight ahead during the opening cutscene.</summary>
public class AirbusMovieFly : AirbusState
{
    float moveSpeed;

    public override void OnEnter(object? param)
    {
        base.OnEnter(param);
        Airbus.wheel.OrNull()?.SetActive(false);
        moveSpeed = AirbusControl.RouteSpeed;
    }

    public override void OnUpdate()
    {
        Airbus.Transform.Translate(Vector3.UnitZ * (moveSpeed * Time.SmoothDelta));
        OnFollow();
    }

    public override void OnFollow()
    {
        if (!AirbusControl.IsOpening) machine.EnterState<AirbusFly>();
    }
}
