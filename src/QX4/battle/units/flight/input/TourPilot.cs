namespace Zarn;

/// <summary>Flies a plane around the island automatically, over hills and down to the sea.</summary>
public sealed class TourPilot(FlyController controller) : InputSystemQX
{
    const float Radius = 5600;
    const float LookAhead = 900;
    const float Clearance = 220;

    static readonly Vector2 centre = new(-1000, -1500); // x and z

    public override void DoUpdate()
    {
        var plane = controller.planeTrans;
        var way = PlaceAhead(plane.Position) - plane.Position;
        joystickInput = AimMark.Steer(Vector3.Normalize(way), plane.Rotation, controller.flySystem.currentDirection, controller.flyParams);
    }

    public override Vector2 GetInput() => output = joystickInput;

    /// <summary>The next point of the tour from a position.</summary>
    public static Vector3 PlaceAhead(Vector3 position)
    {
        var angle = MathF.Atan2(position.X - centre.X, position.Z - centre.Y);
        var (place, highest) = (Vector3.Zero, 0f);
        for (var way = LookAhead / 3; way <= LookAhead; way += LookAhead / 3)
        {
            var (x, z) = MathF.SinCos(angle + way / Radius);
            place = new Vector3(centre.X + x * Radius, 0, centre.Y + z * Radius);
            if (Landscape.Current.OrNull() is { } land) highest = MathF.Max(highest, land.SurfaceAt(place.X, place.Z));
        }

        return place with { Y = highest + Clearance };
    }
}
