/*
 * Draws one small world through four cameras: two share the window, one films from above into a
 * texture, and one fills a corner in grey. AddMapCamera returns its texture, which AddScreen hangs
 * in the world as an unlit picture, so the other cameras see the map as part of the scene.
 */
namespace Gallery.Drawing;

/// <summary>Two cameras side by side, one from above into a texture on a screen in the world, one without perspective in a corner.</summary>
public sealed class CamerasScene : GalleryScene
{
    const int HiddenFromLeft = 5;

    public override string Title => "Cameras side by side, into a texture and in a corner";

    public override void Build()
    {
        Lighting.HazeDistance = 400;
        AddMesh(Meshes.Plane(400), new Material(Shader.Standard) { Color = new Color(0.35f, 0.4f, 0.32f) }, Vector3.Zero);
        var box = Meshes.Box(new Vector3(1, 2, 1));
        for (var i = 0; i < 12; i++)
        {
            // SinCos gives the sine first, so box 0 stands at (0, 1, 6) and box 3 at (6, 1, 0).
            var (x, z) = MathF.SinCos(i * MathF.Tau / 12);
            AddMesh(box, new Material(Shader.Standard) { Color = Color.FromHsv(i / 12f, 0.7f, 0.8f) }, new Vector3(x * 6, 1, z * 6));
        }

        var left = AddCamera(new Vector3(0, 4, -14), new Vector3(0, 2, 0));
        left.Viewport = new Rect(0, 0, 0.5f, 1);
        // Clears bit 5 in a mask of all ones, so this camera skips that one layer and draws the
        // rest.
        left.CullingMask = ~(1 << HiddenFromLeft);
        var right = AddCamera(new Vector3(12, 6, -10), new Vector3(0, 2, 0));
        right.Viewport = new Rect(0.5f, 0, 0.5f, 1);

        // only the right camera sees the ball
        var ball = AddMesh(Meshes.Sphere(1.5f), new Material(Shader.Standard) { Color = new Color(1, 0.9f, 0.4f) }, new Vector3(0, 1.5f, 0));
        ball.WorldObject.Layer = HiddenFromLeft;

        AddScreen(AddMapCamera());
        AddCorner();
    }

    static RenderTexture AddMapCamera()
    {
        var map = new WorldObject("Map").AddComponent<Camera>();
        map.Transform.SetPose(new Vector3(0, 50, 0), Mathx.Euler(90, 0, 0));
        map.Orthographic = true;
        map.OrthographicSize = 9;
        map.ClearMode = ClearMode.Color;
        map.Target = new RenderTexture(512, 512, samples: 4);
        // Below the depth of the others, so that the texture is filled before they draw the screen
        // that shows it.
        map.Depth = -1;
        return map.Target;
    }

    static void AddScreen(RenderTexture picture)
    {
        var screen = AddMesh(Meshes.Quad(), new Material(Shader.Unlit) { Texture = picture }, new Vector3(0, 6, 5));
        screen.Transform.LocalScale = new Vector3(5, 5, 1);
    }

    static void AddCorner()
    {
        var corner = AddCamera(new Vector3(0, 1, -20), new Vector3(0, 1, 0));
        corner.Orthographic = true;
        corner.OrthographicSize = 4;
        // Clears its own rectangle first. With depth 1 it is drawn after the two halves, across
        // their seam from 0.35 to 0.65 of the width.
        corner.ClearMode = ClearMode.Color;
        (corner.Viewport, corner.Depth) = (new Rect(0.35f, 0.02f, 0.3f, 0.2f), 1);
        // Sits on this camera's object, so the other pictures keep their colours.
        corner.WorldObject.AddComponent<Grayscale>();
    }
}
