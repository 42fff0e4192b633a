namespace Zarn;

/// <summary>Spray from the sea below a low-flying object, which grows as it descends.</summary>
[ExecutionOrder(StepOrder.Camera)]
public class SeaWake : SceneBehaviour
{
    // Metres above the water.
    const float FullBelow = 14;
    const float NoneAbove = 45;

    /// <summary>Metres ahead for each metre of height: what is straight below the plane lies outside the pilot's picture.</summary>
    const float Lead = 2.6f;

    (ParticleSystem Spray, float FullRate)[] sprays;

    protected override void OnCreated() => sprays = [.. WorldObject.GetComponentsInChildren<ParticleSystem>().Select(spray => (spray, spray.RatePerMetre))];

    protected override void OnLateUpdate()
    {
        var plane = Transform.Parent!;
        var above = plane.Position + plane.Forward with { Y = 0 } * (Lead * Math.Clamp(plane.Position.Y, 0, NoneAbove));
        var isOverSea = Landscape.Current.Exists() && Landscape.Current.SurfaceAt(above.X, above.Z) == 0;
        var share = isOverSea ? Mathx.InverseLerp(NoneAbove, FullBelow, above.Y) : 0;
        foreach (var (spray, fullRate) in sprays) spray.RatePerMetre = fullRate * share;
        Transform.SetPose(above with { Y = 0 }, Mathx.Euler(-90, plane.Euler.Y, 0));
    }
}
