namespace Zarn;

/// <summary>Measures how hard a plane turns, for effects and sounds. It observes the plane's movement, whoever controls it.</summary>
[ExecutionOrder(StepOrder.Camera)]
public class PlaneMotion : SceneBehaviour
{
    const float Seconds = 0.2f; // of smoothing

    /// <summary>Metres per second. Anything faster was moved by code and does not count as flight.</summary>
    const float TopSpeed = 900;

    // Metres a second, each second, across the way: from where the air begins to show it to the most.
    const float EasyPull = 85;
    const float FullPull = 190;

    Vector3 lastPosition;
    Vector3 lastForward;
    float speedVelocity;
    float pullVelocity;

    /// <summary>Speed in metres per second.</summary>
    public float Speed { get; private set; }

    /// <summary>Turning effort, from 0 in straight flight and gentle turns to 1 in the hardest.</summary>
    public float Pull { get; private set; }

    protected override void OnEnabled()
    {
        lastPosition = Transform.Position;
        lastForward = Transform.Forward;
        Speed = 0;
        Pull = 0;
    }

    protected override void OnLateUpdate()
    {
        if (TimeEx.IsPaused || Time.Delta <= 0) return;
        var speed = Vector3.Distance(Transform.Position, lastPosition) / Time.Delta;
        var pull = speed * Vector3.Distance(Transform.Forward, lastForward) / Time.Delta;
        (lastPosition, lastForward) = (Transform.Position, Transform.Forward);
        if (speed > TopSpeed) return;
        Speed = Mathx.SmoothDamp(Speed, speed, ref speedVelocity, Seconds, Time.Delta);
        Pull = Mathx.SmoothDamp(Pull, Mathx.InverseLerp(EasyPull, FullPull, pull), ref pullVelocity, Seconds, Time.Delta);
    }
}
