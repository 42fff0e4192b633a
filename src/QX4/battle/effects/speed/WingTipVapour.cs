namespace Zarn;

/// <summary>Thickens the trail beside it in tight turns. In gentle ones a fast plane draws only a thin line.</summary>
[ExecutionOrder(StepOrder.Camera + 1)] // after PlaneMotion, before the trail
public class WingTipVapour : SceneBehaviour
{
    // Metres a second between which the thin line appears.
    const float SlowSpeed = 90;
    const float FastSpeed = 180;

    TrailRenderer trail;
    PlaneMotion? motion;

    /// <summary>Thickness in straight flight, from 0 to 1.</summary>
    [Stored] public float Cruising = 0.2f;

    protected override void OnStart()
    {
        trail = GetComponent<TrailRenderer>()!;
        motion = WorldObject.GetComponentInParent<PlaneMotion>();
        trail.Density = Cruising;
    }

    protected override void OnLateUpdate()
    {
        if (!motion.Exists()) return;
        var line = Cruising * Mathx.InverseLerp(SlowSpeed, FastSpeed, motion.Speed);
        trail.Density = line + (1 - line) * motion.Pull;
        trail.Emits = trail.Density > 0.01f;
    }
}
