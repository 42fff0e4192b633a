/*
 * Sets up a still life for comparing materials: five spheres in front differ in hue and gloss, and
 * behind them stand a textured, a glowing and a see-through box. Build adds the camera, then the
 * meshes, and calls Checkers for the one texture. The ground lies at height zero, so the centres
 * of spheres and boxes are raised to 0.8 and 0.7 to rest on it.
 */
namespace Gallery.Drawing;

/// <summary>Meshes in different materials under one sun.</summary>
public sealed class MaterialsScene : GalleryScene
{
    public override string Title => "Materials and lights";

    public override void Build()
    {
        AddCamera(new Vector3(0, 3, -9), new Vector3(0, 0.6f, 0));
        Lighting.HazeDistance = 120;
        AddMesh(Meshes.Plane(200), new Material(Shader.Standard) { Color = new Color(0.42f, 0.47f, 0.36f) }, Vector3.Zero);

        var ball = Meshes.Sphere(0.8f, 48);
        for (var i = 0; i < 5; i++)
        {
            // Hues run from 0 to 0.8 in steps of 0.2; dividing by 4 would bring the last ball back
            // to the red of the first.
            var material = new Material(Shader.Standard) { Color = Color.FromHsv(i / 5f, 0.7f, 0.9f) };
            material.SetFloat("_Gloss", i / 4f);
            AddMesh(ball, material, new Vector3((i - 2) * 2, 0.8f, 0));
        }

        var paint = new Material(Shader.Standard) { Texture = Checkers() };
        AddMesh(Meshes.Box(new Vector3(1.4f)), paint, new Vector3(-3, 0.7f, 3)).Transform.Euler = new Vector3(0, 30, 0);

        var glow = new Material(Shader.Standard) { Color = Color.Black };
        glow.SetColor("_EmissionColor", new Color(1, 0.5f, 0.1f));
        AddMesh(Meshes.Box(new Vector3(1.4f)), glow, new Vector3(0, 0.7f, 3)).Transform.Euler = new Vector3(0, 10, 0);

        var glass = new Material(Shader.Standard)
        {
            Color = new Color(0.5f, 0.8f, 1, 0.4f),
            Blend = BlendMode.Alpha,
            Depth = DepthMode.Test,
            Queue = RenderQueue.Transparent,
        };
        glass.SetFloat("_Gloss", 1);
        AddMesh(Meshes.Box(new Vector3(1.4f)), glass, new Vector3(3, 0.7f, 3)).Transform.Euler = new Vector3(0, -20, 0);
    }

    static Texture2D Checkers()
    {
        var texture = new Texture2D(8, 8) { Filter = TextureFilter.Nearest };
        for (var y = 0; y < 8; y++)
            for (var x = 0; x < 8; x++)
                texture[x, y] = (x + y) % 2 == 0 ? new Color32(230, 230, 220) : new Color32(180, 40, 30);

        // Has to follow the loops, which give this texel the light colour because 0 + 0 is even.
        texture[0, 0] = new Color32(20, 90, 200); // the lower left corner
        return texture;
    }
}
