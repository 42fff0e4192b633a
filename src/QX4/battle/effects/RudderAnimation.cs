namespace Zarn;

/// <summary>Moves a rudder, flap or brake as the plane flies.</summary>
public class RudderAnimation : SceneBehaviour
{
    public Vector2 currentAcceleration;

    public bool IsSimulating { get; private set; }

    /// <summary>Moves it on a parked plane.</summary>
    public void SimulateFlyTween(Vector2 acceleration, bool speedDown) => (IsSimulating, currentAcceleration) = (true, acceleration);

    public void StopFlyTween()
    {
        IsSimulating = false;
        Transform.LocalRotation = Quaternion.Identity;
    }
}
