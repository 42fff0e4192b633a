/*
 * Lays out samples of the interface's drawing on one canvas, with a sign in the world and a label
 * over everything on canvases of their own. Each Add method fills its own part of a grid of cells
 * 180 wide, 220 apart, and the methods share only the helpers: Cell makes a captioned image, Fill
 * puts something into a mask, and Stripes draws a test texture. The fillings move, so their look
 * depends on the time at which the picture is taken.
 */
using static Gallery.Interface.Look;

namespace Gallery.Interface;

/// <summary>Each way to draw a picture: kinds of images, masks, materials, groups, and canvases in the world and over everything.</summary>
public sealed class GraphicsScene : GalleryScene
{
    /// <summary>
    /// Mixes each colour with its brightness by _GrayEnable: 0 leaves it as it is, 1 makes it gray.
    /// The three weights add up to 1, so white stays white.
    /// </summary>
    static readonly Shader gray = InterfaceShader.Make("Gallery/Gray", """
        uniform float _GrayEnable;

        void main()
        {
            vec4 found = picture();
            found.rgb = mix(found.rgb, vec3(dot(found.rgb, vec3(0.3, 0.59, 0.11))), _GrayEnable);
            outColor = found * inside();
        }
        """);

    public override string Title => "Images, masks, materials and canvases";

    public override void Build()
    {
        var camera = AddCamera(new Vector3(0, 1.2f, -6), new Vector3(0, 0.8f, 0));
        AddMesh(Meshes.Plane(60), new Material(Shader.Standard) { Color = new Color(0.35f, 0.42f, 0.36f) }, Vector3.Zero);
        var root = AddCanvas(camera).Transform;
        AddKinds(root);
        AddFillings(root);
        AddMasks(root);
        AddMaterials(root);
        AddWorldCanvas();
        AddOverlay();
    }

    static void AddKinds(Transform root)
    {
        // The border of 8 matches the frame that Stripes draws, so a sliced image stretches only
        // what is inside the frame.
        var stripes = new Sprite(Stripes(), border: new Vector4(8));
        foreach (var (kind, x) in new[] { (ImageKind.Simple, 40), (ImageKind.Sliced, 260), (ImageKind.Tiled, 480) })
        {
            var image = Cell(root, $"{kind}", x, -40);
            (image.Sprite, image.Kind) = (stripes, kind);
        }

        var kept = Cell(root, "Aspect", 700, -40);
        (kept.Sprite, kept.PreserveAspect) = (Sprite("Missile"), true);
        var shaped = Cell(root, "Own mesh", 920, -40);
        var picture = new Sprite(Stripes());
        // A diamond of four corners at the middles of the texture's edges, cut into two triangles
        // that share the line from corner 0 to corner 2.
        picture.SetShape([new(16, 32), new(32, 16), new(16, 0), new(0, 16)], [0, 1, 2, 2, 3, 0]);
        (shaped.Sprite, shaped.UseSpriteMesh) = (picture, true);
        var shrunk = Cell(root, "Small", 1140, -40);
        shrunk.Sprite = Sprite("Gear");
        // A tenth of the cell's usual size, to show a picture that is drawn very small.
        shrunk.RectTransform.SizeDelta = new Vector2(18);
    }

    static void AddFillings(Transform root)
    {
        foreach (var (method, x) in new[] { (FillMethod.Horizontal, 40), (FillMethod.Vertical, 260), (FillMethod.Radial90, 480), (FillMethod.Radial180, 700), (FillMethod.Radial360, 920) })
        {
            var image = Cell(root, $"{method}", x, -260);
            image.Sprite = Sprite("Disc");
            image.Kind = ImageKind.Filled;
            image.FillMethod = method;
            image.Color = Accent;
            image.WorldObject.AddComponent<Filling>();
        }
    }

    static void AddMasks(Transform root)
    {
        var x = 40;
        foreach (var shape in (ReadOnlySpan<string>)["Star", "Disc", "Plate", "Jet"])
        {
            var mask = Cell(root, $"Mask {shape}", x, -480);
            mask.Sprite = Sprite(shape);
            if (shape == "Plate") mask.Kind = ImageKind.Sliced;
            // Hides the shape itself, so only the bars and the text show it by how they are cut.
            mask.WorldObject.AddComponent<Mask>().ShowMaskGraphic = false;
            Fill(mask.Transform);
            x += 220;
        }

        // The four masks have moved x on to 920, the next free column.
        var window = Cell(root, "Round corners", x, -480);
        window.WorldObject.AddComponent<RectMask>().Radius = 40;
        Fill(window.Transform);
        // Reaches over the outer window by 30 on the right and 10 at the top, and the disc is
        // larger than this window, so the disc is cut by both masks.
        var inner = window.Transform.Area(Middle, 60, 40, 120, 120);
        inner.WorldObject.AddComponent<RectMask>();
        inner.Image("Disc", Warning, Middle, 0, 0, 150, 150);
    }

    static void AddMaterials(Transform root)
    {
        var x = 1140;
        foreach (var share in (ReadOnlySpan<float>)[0, 1])
        {
            var image = Cell(root, $"Gray {share}", x, -480);
            image.Sprite = new Sprite(Stripes());
            // Each image gets a material of its own, as the two need different values of
            // _GrayEnable.
            image.Material = InterfaceShader.MakeMaterial(gray);
            image.Material.SetFloat("_GrayEnable", share);
            x += 220;
        }

        var group = root.Area(TopLeft, 1140, -260, 180, 180);
        // Set on the parent, so that the plate and the label fade together.
        group.WorldObject.AddComponent<CanvasGroup>().Alpha = 0.4f;
        group.Image("Plate", Look.Action, Middle, 0, 0, 0, 0);
        group.Label("Group 0.4", 30, Ink, Middle, 0, 0, title: true).Outlined();
    }

    /// <summary>A sign that stands on the ground.</summary>
    static void AddWorldCanvas()
    {
        var canvas = new WorldObject("Sign").AddComponent<Canvas>();
        canvas.Mode = CanvasMode.World;
        canvas.ScaleFactor = 2;
        canvas.RectTransform.SizeDelta = new Vector2(400, 160);
        canvas.Transform.SetPose(new Vector3(0.2f, 0.55f, -3.8f), Mathx.Euler(0, 35, 0));
        // Brings 400 by 160 down to 0.8 by 0.32 in the world.
        canvas.Transform.LocalScale = new Vector3(0.002f);
        canvas.Transform.Image("Plate", Plate, Middle, 0, 0, 0, 0);
        canvas.Transform.Label("RUNWAY 27", 56, Warning, Middle, 0, 0, title: true);
    }

    /// <summary>
    /// Bound to the bottom right corner and moved in by 40 both ways, so the label keeps to that
    /// corner when the window's size changes.
    /// </summary>
    static void AddOverlay()
    {
        var canvas = new WorldObject("Overlay").AddComponent<Canvas>();
        canvas.Mode = CanvasMode.Overlay;
        canvas.WorldObject.AddComponent<CanvasScaler>();
        canvas.Transform.Label("Over everything", 30, Ink, BottomRight, -40, 40, title: true).Outlined();
    }

    /// <summary>
    /// The caption starts 2 below the cell: for a cell at -40 it is at -222, which leaves room
    /// before the next row at -260.
    /// </summary>
    static Image Cell(Transform root, string name, float x, float y)
    {
        root.Label(name, 21, Ink, TopLeft, x, y - 182).Outlined();
        return root.Image(null, Color.White, TopLeft, x, y, 180, 180);
    }

    static void Fill(Transform window)
    {
        // Nine bars of 20 fill the 180 of a cell from top to bottom.
        for (var i = 0; i < 9; i++) window.Image(null, i % 2 == 0 ? Accent : Look.Action, Top, 0, -i * 20, 0, 20);
        window.Label("PILOT 47", 40, Ink, Middle, 0, 0, title: true).Outlined();
    }

    static Texture2D Stripes()
    {
        var texture = new Texture2D(32, 32);
        // Pixels less than 8 from the nearest edge form the frame. Inside it, x + y picks slanting
        // bands 8 wide: a sum of 16 gives 2, even, so Accent; 24 gives 3, so Plate.
        for (var y = 0; y < 32; y++)
            for (var x = 0; x < 32; x++)
                texture[x, y] = Math.Min(Math.Min(x, y), Math.Min(31 - x, 31 - y)) < 8 ? Look.Action : (x + y) / 8 % 2 == 0 ? Accent : Plate;

        return texture;
    }

    sealed class Filling : SceneBehaviour
    {
        /// <summary>
        /// The remainder is taken before 0.35 is added, so the share grows from 0.35 to just under
        /// 0.95 and falls back every 3 seconds; at second 1 it is 0.55.
        /// </summary>
        protected override void OnUpdate() => GetComponent<Image>()!.FillAmount = 0.35f + Time.Now * 0.2f % 0.6f;
    }
}
