/*
 * Builds a crowded test of triggers and contacts: five transparent spheres in a ring and 500 darts
 * that fly through and around them. Build only creates the objects; each Dart then moves itself
 * every frame and picks its material from the one DartLooks they share.
 */
namespace Gallery.Motion;

/// <summary>500 darts on their rounds. They are blue alone, orange while they touch another and white inside a ring's bubble.</summary>
public sealed class ContactsScene : GalleryScene
{
    public override string Title => "500 moving objects with contacts";

    public override float SecondsToPicture => 3;

    public override void Build()
    {
        AddCamera(new Vector3(0, 24, -58), new Vector3(0, -3, 0));
        Lighting.HazeDistance = 400;
        AddMesh(Meshes.Plane(3000), Paint(0.05f, 0.11f, 0.16f), new Vector3(0, -14, 0));

        var bubble = new Material(Shader.Standard)
        {
            Color = new Color(0.5f, 0.8f, 1, 0.22f),
            Blend = BlendMode.Alpha,
            Depth = DepthMode.Test,
            Queue = RenderQueue.Transparent,
        };
        // The bubbles stand 72 degrees apart on a circle of radius 27. For i = 1, the centre is at
        // about (25.7, 0, 8.3).
        for (var i = 0; i < 5; i++)
        {
            var angle = i * MathF.Tau / 5;
            var renderer = AddMesh(Meshes.Sphere(7, 32), bubble, new Vector3(MathF.Sin(angle) * 27, 0, MathF.Cos(angle) * 27));
            // The collider has the same radius 7 as the visible sphere, so darts turn white where
            // they seem to enter it. As a trigger it reports entering and leaving, which Dart
            // counts.
            var area = renderer.WorldObject.AddComponent<SphereCollider>();
            (area.Radius, area.IsTrigger) = (7, true);
        }

        var looks = new DartLooks(Paint(0.15f, 0.45f, 0.95f), Paint(1, 0.42f, 0.05f), Paint(0.95f, 0.95f, 0.9f));
        var mesh = DartMesh();
        for (var i = 0; i < 500; i++)
        {
            // The position zero does not last: Dart.OnUpdate sets the whole pose from the time.
            var dart = AddMesh(mesh, looks.Alone, Vector3.Zero).WorldObject;
            dart.AddComponent<Rigidbody>();
            dart.AddComponent<BoxCollider>().Size = new Vector3(1.4f, 0.5f, 2);
            dart.AddComponent<Dart>().Looks = looks;
        }
    }

    static Material Paint(float r, float g, float b) => new(Shader.Standard) { Color = new Color(r, g, b) };

    static Mesh DartMesh()
    {
        // The nose points along +Z, the direction that Dart hands to LookRotation as ahead.
        Vector3 nose = new(0, 0, 1.2f), left = new(-0.7f, 0, -0.8f), right = new(0.7f, 0, -0.8f), top = new(0, 0.35f, -0.6f), tail = new(0, -0.1f, -0.6f);
        // Corners are repeated for each of the six faces instead of shared, so ComputeNormals
        // gives each face a normal of its own and the edges stay sharp. The indices thus simply
        // count from 0 to 17.
        var mesh = new Mesh
        {
            Name = "Dart",
            Positions = [nose, top, left, nose, right, top, top, right, tail, top, tail, left, nose, left, tail, nose, tail, right],
            Triangles = [.. Enumerable.Range(0, 18)],
        };
        mesh.ComputeNormals();
        return mesh;
    }
}
