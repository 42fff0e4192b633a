using Gallery.Effects;

namespace Gallery.Flights;

/// <summary>A picture on the page where flights are chosen: ui/texture/flight has each as a JPEG of 832 × 468.</summary>
/// <param name="camera">Right, up and ahead of the plane.</param>
/// <param name="view">What it looks at, in the same way.</param>
public abstract class FlightPictureScene(string flight, Vector3 camera, Vector3 view) : EffectScene
{
    public override string Title => $"The picture of a flight: {flight}";

    public override float SecondsToPicture => 0.5f;

    public override void Build()
    {
        var plane = AddFighter();
        plane.AddComponent<Flight>();
        AddChase(plane, camera, view);
    }

    protected abstract WorldObject AddFighter();
}
