namespace Zarn;

/// <summary>Widens the field of view with the plane's speed and makes the camera tremble. It belongs in the camera's rig, above the camera.</summary>
[ExecutionOrder(StepOrder.Camera)]
public class SpeedView : SceneBehaviour
{
    const float Seconds = 0.35f; // until the view has followed

    /// <summary>Additional field of view at full speed, in degrees.</summary>
    [Stored] public float Widening = 16;

    /// <summary>Reduction of the field of view at the lowest speed, in degrees.</summary>
    [Stored] public float Narrowing = 5;

    /// <summary>Amplitude of the camera's trembling at full speed, in metres.</summary>
    [Stored] public float Trembling = 0.09f;

    FlyController fly;
    Camera view;
    Vector3 restPosition;
    float restFieldOfView;
    float rush;
    float rushVelocity;

    /// <summary>The speed as a factor: 0 at normal speed, 1 at the highest, -1 at the lowest. Dives can exceed it.</summary>
    public static float RushAt(float speed, float min, float normal, float max)
    {
        var room = speed > normal ? max - normal : normal - min;
        return room > 0 ? Math.Clamp((speed - normal) / room, -1, 1.3f) : 0;
    }

    protected override void OnCreated()
    {
        fly = WorldObject.GetComponentInParent<FlyController>(includeInactive: true)!;
        view = WorldObject.GetComponentInChildren<Camera>(includeInactive: true)!;
        (restPosition, restFieldOfView) = (Transform.LocalPosition, view.FieldOfView);
    }

    protected override void OnLateUpdate()
    {
        var (power, limits) = (fly.powerSystem, fly.flyParams);
        var now = RushAt(power.currentSpeed + power.currentGravitySpeed, limits.planeMinSpeed, limits.planeSpeed, limits.planeMaxSpeed);
        rush = Mathx.SmoothDamp(rush, now, ref rushVelocity, Seconds, Time.Delta);
        view.FieldOfView = restFieldOfView + rush * (rush > 0 ? Widening : Narrowing);

        var strength = MathF.Max(rush, 0);
        Transform.LocalPosition = restPosition + Tremble(Time.Now) * (Trembling * strength * strength);
    }

    /// <summary>Offsets made of several waves, which never seem to repeat.</summary>
    static Vector3 Tremble(float time) => new(
        MathF.Sin(time * 53) * 0.6f + MathF.Sin(time * 31) * 0.4f,
        MathF.Sin(time * 61 + 1) * 0.6f + MathF.Sin(time * 37 + 2) * 0.4f,
        0);
}
