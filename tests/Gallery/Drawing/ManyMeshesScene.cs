/*
 * Fills a disc with 2,000 meshes that share three shapes and 20 materials, all children of one
 * ring. Turning rotates only that ring, and the meshes follow it.
 */
namespace Gallery.Drawing;

/// <summary>2,000 small meshes of 20 materials, some glowing, turning slowly.</summary>
public sealed class ManyMeshesScene : GalleryScene
{
    public override string Title => "2,000 meshes of 20 materials";

    public override void Build()
    {
        AddCamera(new Vector3(0, 22, -62), new Vector3(0, -2, 0)).ClearMode = ClearMode.Color;
        Lighting.HazeDistance = 0;
        var materials = Enumerable.Range(0, 20).Select(MakeMaterial).ToArray();
        var shapes = new[] { Meshes.Box(Vector3.One), Meshes.Sphere(0.6f, 8), Meshes.Box(new Vector3(0.4f, 1.8f, 0.4f)) };
        var ring = new WorldObject("Ring").AddComponent<Turning>();
        for (var i = 0; i < 2000; i++)
        {
            var angle = i * 2.39996f; // the golden angle spreads them evenly
            // The root gives each mesh the same share of the disc's area: mesh 100 lies at 10.5
            // and the last at about 46.9.
            var radius = 1.05f * MathF.Sqrt(i);
            var (x, z) = MathF.SinCos(angle);
            var mesh = AddMesh(shapes[i % 3], materials[i % 20], new Vector3(x * radius, 3 * MathF.Sin(radius * 0.4f), z * radius));
            mesh.Transform.Euler = new Vector3(i * 37 % 360, i * 73 % 360, 0);
            // The ring is still at the origin and unturned, so the mesh keeps its place.
            mesh.Transform.SetParent(ring.Transform);
        }
    }

    static Material MakeMaterial(int i)
    {
        var color = Color.FromHsv(i / 20f, 0.65f, 0.9f);
        var material = new Material(Shader.Standard) { Color = color };
        // The remainder is taken first, which gives 0, 1/3, 2/3 and 1 in turn.
        material.SetFloat("_Gloss", i % 4 / 3f);
        // Materials 0, 5, 10 and 15 glow, a fifth of them.
        if (i % 5 == 0) material.SetColor("_EmissionColor", color * 0.6f);
        return material;
    }

    sealed class Turning : SceneBehaviour
    {
        /// <summary>
        /// Scaled by the frame's time: 12 degrees a second, one turn in 30 s at any frame rate.
        /// </summary>
        protected override void OnUpdate() => Transform.Rotate(new Vector3(0, 12 * Time.Delta, 0));
    }
}
