/*
 * Sets out models from a table on a wide plane, with small ones near the camera and giants far
 * behind or overhead. Nothing moves by this scene's doing, so it uses a plain camera and Add
 * rather than a Shot and a chase.
 */
namespace Gallery.Effects;

/// <summary>What drives, floats and stands, and the big planes above it.</summary>
public sealed class VehiclesScene : EffectScene
{
    /// <summary>
    /// Name completes the asset key, as in "model_Tank". Place is in metres with the camera at z =
    /// -32, so larger z is farther away and y lifts what flies. A heading of 180 faces the camera,
    /// and Scale enlarges evenly, as for the flag.
    /// </summary>
    static readonly (string Name, Vector3 Place, float Heading, float Scale)[] vehicles =
    [
        ("Tank", new(-9, 0, 0), 130, 1), ("MissileTruck", new(4, 0, 3), 140, 1), ("BatteryModel_Cannon", new(14, 0, -2), 200, 1),
        ("BatteryModel_Missile", new(-20, 0, 6), 150, 1), ("Flag", new(-2, 0, 12), 160, 3), ("Building_Radar", new(34, 0, 42), 200, 1),
        ("Building_Tower", new(-42, 0, 52), 160, 1), ("Building_Chimney", new(74, 0, 130), 0, 1), ("Warship", new(-60, 0, 210), 100, 1),
        ("AircraftCarrier", new(130, 0, 420), 80, 1), ("Airliner", new(10, 75, 160), 110, 1), ("Drone", new(-20, 38, 60), 100, 1),
        ("DroneCarrier", new(-160, 300, 900), 110, 1), ("Ring", new(60, 60, 160), 0, 1),
    ];

    public override string Title => "Ground forces, navy and giants";

    public override void Build()
    {
        var camera = AddCamera(new Vector3(0, 7, -32), new Vector3(0, 12, 0));
        (camera.Far, camera.FarthestNear) = (30000, 5);
        // The three parts have a length of about 1.05, hence the normalising.
        Lighting.SunDirection = Vector3.Normalize(new Vector3(-0.6f, 0.5f, -0.7f));
        AddMesh(Meshes.Plane(20000), new Material(Shader.Standard) { Color = new Color(0.5f, 0.52f, 0.42f) }, Vector3.Zero);
        foreach (var (name, place, heading, scale) in vehicles)
        {
            var vehicle = Add("model_" + name);
            vehicle.Transform.SetPose(place, Mathx.Euler(0, heading, 0));
            vehicle.Transform.LocalScale = new Vector3(scale);
        }
    }
}
