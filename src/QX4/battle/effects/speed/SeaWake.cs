namespace Zarn;

/// <summary>Tears spray off the sea below the object that it hangs on, the more the lower that flies.</summary>
[ExecutionOrder(StepOrder.Camera)]
public class SeaWake : SceneBehaviour
{
    // Metres above the water.
    const float FullBelow = 6;
    const float NoneAbove = 24;

    static readonly Quaternion upright = Mathx.Euler(-90, 0, 0);

    ParticleSystem spray;
    float fullRate;

    protected override void OnCreated()
    {
        spray = GetComponent<ParticleSystem>()!;
        fullRate = spray.RatePerMetre;
    }

    protected override void OnLateUpdate()
    {
        var above = Transform.Parent!.Position;
        var isOverSea = Landscape.Current.Exists() && Landscape.Current.SurfaceAt(above.X, above.Z) == 0;
        spray.RatePerMetre = isOverSea ? fullRate * Mathx.InverseLerp(NoneAbove, FullBelow, above.Y) : 0;
        Transform.SetPose(above with { Y = 0 }, upright);
    }
}
