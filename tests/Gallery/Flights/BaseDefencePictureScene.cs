/*
 * Builds a base under attack while two planes arrive. The planes are placed from the shot, while
 * the town, its two batteries and its fires are placed from one middle point, so either group can
 * be moved without the other.
 */
using Gallery.Effects;

namespace Gallery.Flights;

/// <summary>The picture of the base defence on the page where flights are chosen.</summary>
public sealed class BaseDefencePictureScene : EffectScene
{
    static readonly Vector3 middle = new(650, 112, -3750);

    public override string Title => "The picture of a fight: base defence";

    public override float SecondsToPicture => 2.2f;

    public override void Build()
    {
        var shot = new Shot(middle + new Vector3(-270, 62, -215), Heading: 50, Pitch: 5, FieldOfView: 40);
        AddChase(AddArriving("Monolith", shot.At(-0.12f, 0.42f, 52), new Vector3(12, 66, -34), vapour: 0.3f), shot);
        AddArriving("Glaive", shot.At(0.36f, 0.62f, 150), new Vector3(-8, 20, 40), vapour: 0.4f);

        var town = Add("map_prefab_Base").Transform;
        // The town must be moved before its parts are looked up, as both fires take their places
        // from where those parts stand now.
        town.Position = middle;
        AddBattery("Cannon", new Vector3(-60, 6, -60));
        AddBattery("Missile", new Vector3(-100, 6, 40));
        var tower = town.Find("Tower1")!.Position;
        Add("effect_ShipFire").Transform.SetPose(tower + new Vector3(0, 30, 0), Mathx.Euler(-90, 0, 0));
        Add("effect_ShipFire").Transform.SetPose(town.Find("Radar2")!.Position + new Vector3(0, 12, 0), Mathx.Euler(-90, 0, 0));
    }

    /// <summary>
    /// The place is an offset from the middle: (-60, 6, -60) puts the cannon at (590, 118, -3810).
    /// </summary>
    static void AddBattery(string kind, Vector3 place) => Add($"game_etc_BatteryModel_{kind}").Transform.Position = middle + place;
}
