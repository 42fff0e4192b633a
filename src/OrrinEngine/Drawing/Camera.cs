namespace OrrinEngine;

/// <summary>Draws what it sees along its object's forward axis, to the window or into a texture.</summary>
public sealed class Camera : SceneBehaviour
{
    readonly float[] layerDistances = new float[32];
    Matrix4x4? ownView;
    Matrix4x4? ownProjection;
    float ownAspect;

    /// <summary>Drawing order: cameras with a lower value draw first.</summary>
    [Stored]
    public float Depth { get; set; }

    /// <summary>The layers that the camera draws, as a bit mask.</summary>
    [Stored]
    public int CullingMask { get; set; } = -1;

    [Stored]
    public ClearMode ClearMode { get; set; }

    [Stored]
    public Color BackgroundColor { get; set; } = new(0.1f, 0.14f, 0.2f);

    /// <summary>Vertical field of view in degrees.</summary>
    [Stored]
    public float FieldOfView { get; set; } = 60;

    [Stored]
    public bool Orthographic { get; set; }

    /// <summary>Half the height of the view in metres, for an orthographic projection.</summary>
    [Stored]
    public float OrthographicSize { get; set; } = 5;

    [Stored]
    public float Near { get; set; } = 0.3f;

    [Stored]
    public float Far { get; set; } = 1000;

    /// <summary>
    /// The farthest distance to which the near plane may move while nothing is closer. That keeps distant surfaces from flickering. 0 fixes the near
    /// plane.
    /// </summary>
    [Stored]
    public float FarthestNear { get; set; }

    /// <summary>The part of the window or texture that the camera draws to, from (0, 0) to (1, 1).</summary>
    [Stored]
    public Rect Viewport { get; set; } = new(0, 0, 1, 1);

    /// <summary>The texture to draw into; null for the window.</summary>
    [Stored]
    public RenderTexture? Target { get; set; }

    /// <summary>
    /// Applies render scale, edge filter, vignette and contrast. Turn it off for an interface, which has to stay sharp; such cameras draw after all
    /// others.
    /// </summary>
    [Stored]
    public bool HasEffects { get; set; } = true;

    /// <summary>Draws back faces instead of front faces. Mirrored views need this.</summary>
    [Stored]
    public bool InvertCulling { get; set; }

    /// <summary>Runs after the camera has drawn everything, before the post-processing effects.</summary>
    public event DrawPass? BeforeEffects;

    /// <summary>Runs after all cameras and draws over the finished frame, in window pixels.</summary>
    public static event DrawPass? Overlay;

    /// <summary>The camera that is drawing now; null outside drawing.</summary>
    public static Camera? Current { get; internal set; }

    /// <summary>The first enabled camera with the tag "MainCamera".</summary>
    public static Camera? Main => Stage.Cameras.Find(camera => camera.WorldObject.Tag == "MainCamera");

    /// <summary>All enabled cameras in drawing order.</summary>
    public static IReadOnlyList<Camera> All => Stage.Cameras;

    /// <summary>Width divided by height. It follows the target until you set it; 0 makes it follow again.</summary>
    public float Aspect
    {
        get => ownAspect > 0 ? ownAspect : PixelRect.Width / PixelRect.Height;
        set => ownAspect = value;
    }

    /// <summary>The part of the window or texture that the camera draws to, in pixels.</summary>
    public Rect PixelRect
    {
        get
        {
            var size = Target.Exists() ? Target.Size : Screen.Size;
            return new Rect(Viewport.Min * size, Vector2.Max(Viewport.Size * size, Vector2.One));
        }
    }

    /// <summary>The view matrix: world to camera space, which looks along -z. Once set, it no longer follows the camera's object.</summary>
    public Matrix4x4 WorldToCamera
    {
        get
        {
            if (ownView is { } own) return own;
            var pose = Matrix4x4.CreateFromQuaternion(Transform.Rotation);
            pose.Translation = Transform.Position;
            Matrix4x4.Invert(pose, out var view);
            return view * Matrix4x4.CreateScale(1, 1, -1);
        }
        set => ownView = value;
    }

    /// <summary>
    /// The projection matrix: camera to clip space, with depth from -w to w. Once set, <see cref="FieldOfView"/> and similar properties have no
    /// effect.
    /// </summary>
    public Matrix4x4 Projection
    {
        get => ProjectionFrom(Near);
        set => ownProjection = value;
    }

    /// <summary>What is drawn before effects and by <see cref="Overlay"/>.</summary>
    internal DrawQueue Queue { get; } = new();

    internal float[] LayerDistances => layerDistances;

    public void ResetWorldToCamera() => ownView = null;

    public void ResetProjection() => ownProjection = null;

    /// <summary>Sets the distance at which objects of a layer are culled. 0 means the far plane.</summary>
    public void SetLayerDistance(int layer, float distance) => layerDistances[layer] = distance;

    /// <summary>Copies all settings of another camera, but not its position and rotation.</summary>
    public void CopyFrom(Camera other)
    {
        Depth = other.Depth;
        CullingMask = other.CullingMask;
        ClearMode = other.ClearMode;
        BackgroundColor = other.BackgroundColor;
        FieldOfView = other.FieldOfView;
        Orthographic = other.Orthographic;
        OrthographicSize = other.OrthographicSize;
        Near = other.Near;
        Far = other.Far;
        FarthestNear = other.FarthestNear;
        Viewport = other.Viewport;
        Target = other.Target;
        HasEffects = other.HasEffects;
        InvertCulling = other.InvertCulling;
        other.layerDistances.CopyTo(layerDistances, 0);
        ownView = other.ownView;
        ownProjection = other.ownProjection;
        ownAspect = other.ownAspect;
    }

    /// <summary>Draws the camera now, even if it is disabled.</summary>
    public void Render() => FrameDrawing.Draw(this);

    /// <summary>
    /// Converts a point to viewport coordinates: (0, 0) is the lower left corner, (1, 1) the upper right, and z the distance ahead. Behind the camera
    /// z is negative, and x and y are mirrored.
    /// </summary>
    public Vector3 WorldToViewportPoint(Vector3 world)
    {
        var view = Vector4.Transform(new Vector4(world, 1), WorldToCamera);
        var clip = Vector4.Transform(view, Projection);
        if (clip.W == 0) return new Vector3(0.5f, 0.5f, 0);
        return new Vector3(clip.X / clip.W / 2 + 0.5f, clip.Y / clip.W / 2 + 0.5f, -view.Z);
    }

    /// <summary>Converts a point to pixels from the lower left corner; z as in <see cref="WorldToViewportPoint"/>.</summary>
    public Vector3 WorldToScreenPoint(Vector3 world) => ViewportToScreenPoint(WorldToViewportPoint(world));

    /// <summary>Converts viewport coordinates and a distance ahead (z) to a point in the world.</summary>
    public Vector3 ViewportToWorldPoint(Vector3 point)
    {
        // two unknowns, x and y in camera space, from the rows of the projection that make clip x, y and w
        var p = Projection;
        var z = -point.Z;
        var w = z * p.M34 + p.M44;
        var x = ((point.X * 2 - 1) * w - z * p.M31 - p.M41) / p.M11;
        var y = ((point.Y * 2 - 1) * w - z * p.M32 - p.M42) / p.M22;
        Matrix4x4.Invert(WorldToCamera, out var toWorld);
        return Vector3.Transform(new Vector3(x, y, z), toWorld);
    }

    public Vector3 ScreenToWorldPoint(Vector3 point) => ViewportToWorldPoint(ScreenToViewportPoint(point));

    public Vector3 ViewportToScreenPoint(Vector3 point)
    {
        var rect = PixelRect;
        return new Vector3(rect.Min.X + point.X * rect.Width, rect.Min.Y + point.Y * rect.Height, point.Z);
    }

    public Vector3 ScreenToViewportPoint(Vector3 point)
    {
        var rect = PixelRect;
        return new Vector3((point.X - rect.Min.X) / rect.Width, (point.Y - rect.Min.Y) / rect.Height, point.Z);
    }

    /// <summary>The ray that starts on the near plane at the given viewport coordinates.</summary>
    public Ray ViewportPointToRay(Vector2 point)
    {
        var start = ViewportToWorldPoint(new Vector3(point, Near));
        return new Ray(start, Vector3.Normalize(ViewportToWorldPoint(new Vector3(point, Far)) - start));
    }

    public Ray ScreenPointToRay(Vector2 point)
    {
        var share = ScreenToViewportPoint(new Vector3(point, 0));
        return ViewportPointToRay(new Vector2(share.X, share.Y));
    }

    /// <summary>The share of the picture's height that an object of the given size fills at the given place.</summary>
    public float HeightShare(Vector3 place, float size)
    {
        if (Orthographic) return size / (2 * OrthographicSize);
        var distance = Vector3.Distance(place, Transform.Position);
        return size / MathF.Max(2 * distance * MathF.Tan(FieldOfView * Mathx.DegToRad / 2), 1e-6f);
    }

    internal Matrix4x4 ProjectionFrom(float near)
    {
        if (ownProjection is { } own) return own;
        var depth = Far - near;
        if (Orthographic)
            return new Matrix4x4(
                1 / (OrthographicSize * Aspect), 0, 0, 0,
                0, 1 / OrthographicSize, 0, 0,
                0, 0, -2 / depth, 0,
                0, 0, -(Far + near) / depth, 1);

        var zoom = 1 / MathF.Tan(FieldOfView * Mathx.DegToRad / 2);
        return new Matrix4x4(
            zoom / Aspect, 0, 0, 0,
            0, zoom, 0, 0,
            0, 0, -(Far + near) / depth, -1,
            0, 0, -2 * Far * near / depth, 0);
    }

    internal void DrawBeforeEffects(in DrawContext context) => Run(BeforeEffects, context);

    /// <summary>Scripts and managers know a destroyed camera for a while, and its queue would keep everything that it drew last in memory.</summary>
    protected override void OnGone() => Queue.Clear();

    internal static bool HasOverlay => Overlay != null;

    internal static void DrawOverlay(in DrawContext context) => Run(Overlay, context);

    static void Run(DrawPass? pass, in DrawContext context)
    {
        try
        {
            pass?.Invoke(context);
        }
        catch (Exception error)
        {
            Log.Exception(error, Current);
        }
    }

    [ResetState]
    static void Reset()
    {
        Overlay = null;
        Current = null;
    }
}
