namespace OrrinEngine;

/// <summary>
/// Draws the graphics below its object, in tree order. In camera mode it stays right in front of its camera, so the world positions of its parts
/// project through that camera, and it is hidden together with the camera.
/// </summary>
[ExecutionOrder(StepOrder.First)]
public sealed class Canvas : SceneBehaviour
{
    /// <summary>Sprite pixels per interface unit.</summary>
    public const float ReferencePixelsPerUnit = 100;

    static readonly List<Canvas> switchedOn = [];

    [KeptState("Rebuilt whenever the tree version differs.")]
    static readonly List<Canvas> roots = [];

    static readonly Comparison<Canvas> byOrder = static (a, b) => a.Order != b.Order ? a.Order.CompareTo(b.Order) : a.InstanceId.CompareTo(b.InstanceId);

    static int rootsVersion = -1;

    CanvasPainter? painter;
    Camera? camera;
    float scaleFactor = 1;

    /// <summary>The enabled canvases that are not part of another canvas, from back to front.</summary>
    public static IReadOnlyList<Canvas> All
    {
        get
        {
            if (rootsVersion == RectTransform.TreeVersion) return roots;
            rootsVersion = RectTransform.TreeVersion;
            roots.Clear();
            foreach (var canvas in switchedOn)
                if (canvas.IsRoot)
                    roots.Add(canvas);

            roots.Sort(byOrder);
            return roots;
        }
    }

    [Stored]
    public CanvasMode Mode { get; set; }

    /// <summary>
    /// The camera that the canvas fills, or through which pointers find a canvas in the world. By default it is the main camera; an overlay has none.
    /// </summary>
    [Stored]
    public Camera? Camera
    {
        get => Mode == CanvasMode.Overlay ? null : camera.OrNull() ?? Camera.Main;
        set => camera = value;
    }

    /// <summary>The canvas's distance from its camera.</summary>
    [Stored]
    public float Distance { get; set; } = 100;

    /// <summary>Sorting order: canvases with higher values are drawn on top.</summary>
    [Stored]
    public int Order
    {
        get;
        set
        {
            field = value;
            rootsVersion = -1;
        }
    }

    /// <summary>Screen pixels per interface unit.</summary>
    [Stored]
    public float ScaleFactor
    {
        get => IsRoot ? scaleFactor : Root.ScaleFactor;
        set
        {
            if (value <= 0 || scaleFactor == value) return;
            scaleFactor = value;
            Follow();
            painter?.MarkAllDirty();
        }
    }

    public RectTransform RectTransform => RectTransform.Of(this);

    /// <summary>The outermost canvas above it; itself when there is none.</summary>
    public Canvas Root
    {
        get
        {
            var root = this;
            for (var t = Transform.Parent; t.Exists(); t = t.Parent)
                if (t.GetComponent<Canvas>().OrNull() is { } above)
                    root = above;

            return root;
        }
    }

    public bool IsRoot => Root == this;

    /// <summary>The canvas's size in pixels.</summary>
    public Vector2 PixelSize
    {
        get
        {
            if (Mode == CanvasMode.World) return RectTransform.Rect.Size * scaleFactor;
            return Mode == CanvasMode.Camera && Camera.OrNull() is { } shown ? shown.PixelRect.Size : Screen.Size;
        }
    }

    /// <summary>Everything it draws, from back to front.</summary>
    public IReadOnlyList<Graphic> Graphics => Painter.Graphics;

    CanvasPainter Painter => painter ??= new CanvasPainter(this);

    /// <summary>
    /// Positions all canvases, lays them out and rebuilds changed meshes. The main loop does this once a frame; call it before rendering a camera by
    /// hand.
    /// </summary>
    public static void Update()
    {
        for (var i = 0; i < All.Count; i++) roots[i].Follow();
        LayoutRebuilder.Run();
        InterfaceAtlas.MakeRoom();
        for (var i = 0; i < All.Count; i++) roots[i].Painter.UpdateMeshes();
    }

    /// <summary>Whether there is anything for <see cref="DrawAll"/> to draw.</summary>
    internal static bool IsSeenBy(Camera? camera)
    {
        foreach (var canvas in roots)
            if (canvas.IsShownBy(camera))
                return true;

        return false;
    }

    /// <summary>Draws what a camera sees; without one, what lies over the whole picture.</summary>
    /// <remarks>A camera that draws into a texture and leaves out a canvas's layer still gets the nested canvases on its own layers.</remarks>
    internal static void DrawAll(Camera? camera, in DrawContext context)
    {
        foreach (var canvas in roots)
        {
            if (canvas.IsShownBy(camera)) canvas.Painter.Draw(context);
            else if (camera.Exists() && camera.Target.Exists() && canvas.Mode == CanvasMode.Camera && canvas.Camera == camera) canvas.Painter.DrawNested(context, camera.CullingMask);
        }
    }

    protected internal override void OnCreated() => Follow();

    protected internal override void OnEnabled()
    {
        RectTransform.TreeVersion++;
        Follow();
        switchedOn.Add(this);
    }

    /// <summary>Scripts know a destroyed page for a while, and with it the canvas, whose draws refer to textures.</summary>
    protected override void OnGone() => painter = null;

    protected internal override void OnDisabled()
    {
        RectTransform.TreeVersion++;
        switchedOn.Remove(this);
    }

    /// <summary>Draws the canvases that stand in the world, hidden by what is nearer.</summary>
    internal static void DrawInWorld(Camera camera, in DrawContext context)
    {
        foreach (var canvas in roots)
            if (canvas.Mode == CanvasMode.World && canvas.IsOnLayerOf(camera))
                canvas.Painter.Draw(context);
    }

    bool IsShownBy(Camera? camera)
    {
        if (!camera.Exists()) return Mode == CanvasMode.Overlay;
        return Mode == CanvasMode.Camera && Camera == camera && IsOnLayerOf(camera);
    }

    bool IsOnLayerOf(Camera camera) => (camera.CullingMask & 1 << WorldObject.Layer) != 0;

    /// <summary>Updates the canvas's size and position according to its mode.</summary>
    void Follow()
    {
        if (Mode == CanvasMode.World || !IsRoot) return;
        var rect = RectTransform;
        var size = PixelSize;
        rect.AnchorMin = rect.AnchorMax = rect.Pivot = new Vector2(0.5f, 0.5f);
        rect.SizeDelta = size / scaleFactor;
        if (Mode == CanvasMode.Camera && Camera.OrNull() is { } shown)
        {
            var height = shown.Orthographic ? 2 * shown.OrthographicSize : 2 * Distance * MathF.Tan(shown.FieldOfView * Mathx.DegToRad / 2);
            var eye = shown.Transform;
            Put(rect, eye.Position + eye.Forward * Distance, eye.Rotation, height / size.Y * scaleFactor);
        }
        else
        {
            Put(rect, new Vector3(size / 2, 0), Quaternion.Identity, scaleFactor);
        }
    }

    static void Put(RectTransform rect, Vector3 position, Quaternion rotation, float scale)
    {
        if (rect.Position != position || rect.Rotation != rotation) rect.SetPose(position, rotation);
        if (rect.LocalScale.X != scale) rect.LocalScale = new Vector3(scale);
    }

    [ResetState]
    static void Reset()
    {
        switchedOn.Clear();
        rootsVersion = -1;
    }
}
