/*
 * Shows a plane in front of two ships, a burning cruiser that moves and a carrier that stands
 * still. Both ships are placed by the same shot as the plane.
 */
using Gallery.Effects;

namespace Gallery.Flights;

/// <summary>The picture of the naval battle on the page where flights are chosen.</summary>
public sealed class NavalPictureScene : EffectScene
{
    public override string Title => "The picture of a fight: the naval battle";

    public override float SecondsToPicture => 4.1f;

    public override void Build()
    {
        var shot = new Shot(new Vector3(-9000, 78, -9500), Heading: 150, Pitch: 6, FieldOfView: 42);
        AddChase(AddArriving("Monolith", shot.At(-0.36f, 0.1f, 50), new Vector3(-4, 192, -38), vapour: 0.3f), shot);

        var cruiser = AddShip("Cruiser", shot.At(0.15f, 0, 480), 292);
        AddShip("Carrier", shot.At(0.6f, 0, 1300), 270);
        var arrival = cruiser.Position;
        // The cruiser starts 30 × 4.1 = 123 behind its place, so that the even tween brings it
        // there when the picture is taken.
        cruiser.Position -= cruiser.Forward * (30 * SecondsToPicture);
        cruiser.TweenPosition(arrival, SecondsToPicture).SetEase(Ease.Linear);

        var fire = Add("effect_ShipFire", cruiser);
        // Reckoned from the ship as it stands now, already set back, 58 behind its middle.
        fire.Transform.SetPose(cruiser.TransformPoint(new Vector3(0, 32, -58)), Mathx.Euler(-90, 0, 0));
    }

    static Transform AddShip(string name, Vector3 position, float heading)
    {
        var ship = Add($"ship_prefab_{name}Model").Transform;
        // The height that the shot gives is dropped, so that each ship lies at 0.
        ship.SetPose(position with { Y = 0 }, Mathx.Euler(0, heading, 0));
        return ship;
    }
}
