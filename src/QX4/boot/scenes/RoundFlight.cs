namespace Zarn;

/// <summary>Carries its object around a place, over hills and down to the sea behind them.</summary>
public sealed class RoundFlight : SceneBehaviour
{
    const float Radius = 5600;
    const float Speed = 130; // metres a second
    const float Clearance = 320;
    const float LookAhead = 900;
    const float ClimbSeconds = 2.5f;
    const float Bank = 8;

    float angle = 3.6f;
    float height;
    float climb;

    /// <summary>x and z of the place.</summary>
    [Stored] public Vector2 Center { get; set; }

    protected override void OnStart() => height = HeightAhead();

    protected override void OnUpdate()
    {
        angle += Speed / Radius * Time.Delta;
        height = Mathx.SmoothDamp(height, HeightAhead(), ref climb, ClimbSeconds, Time.Delta);
        var (x, z) = PlaceAt(angle);
        Transform.Position = new Vector3(x, height, z);

        // along the circle, a little inwards, where the island is
        var heading = angle * Mathx.RadToDeg + 90 + 25;
        Transform.Euler = new Vector3(6 - climb * 0.15f, heading, -Bank);
    }

    float HeightAhead()
    {
        var landscape = Landscape.Current;
        if (!landscape.Exists()) return Clearance;
        var highest = 0f;
        for (var way = 0f; way <= LookAhead; way += LookAhead / 6)
        {
            var (x, z) = PlaceAt(angle + way / Radius);
            highest = MathF.Max(highest, landscape.SurfaceAt(x, z));
        }

        return highest + Clearance;
    }

    (float X, float Z) PlaceAt(float direction)
    {
        var (x, z) = MathF.SinCos(direction);
        return (Center.X + x * Radius, Center.Y + z * Radius);
    }
}
