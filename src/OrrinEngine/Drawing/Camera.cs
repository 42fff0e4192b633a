namespace OrrinEngine;

/// <summary>Looks along its object's forward axis and draws what it sees to the window or into a texture.</summary>
public sealed class Camera : SceneBehaviour
{
    readonly float[] layerDistances = new float[32];
    Matrix4x4? ownView;
    Matrix4x4? ownProjection;
    float ownAspect;

    /// <summary>Cameras draw in this order.</summary>
    [Stored]
    public float Depth { get; set; }

    /// <summary>A bit for each layer it sees.</summary>
    [Stored]
    public int CullingMask { get; set; } = -1;

    [Stored]
    public ClearMode ClearMode { get; set; }

    [Stored]
    public Color BackgroundColor { get; set; } = new(0.1f, 0.14f, 0.2f);

    /// <summary>Vertical, in degrees.</summary>
    [Stored]
    public float FieldOfView { get; set; } = 60;

    [Stored]
    public bool Orthographic { get; set; }

    /// <summary>Half the height it sees without perspective, in metres.</summary>
    [Stored]
    public float OrthographicSize { get; set; } = 5;

    [Stored]
    public float Near { get; set; } = 0.3f;

    [Stored]
    public float Far { get; set; } = 1000;

    /// <summary>
    /// While nothing is closer, drawing moves its near plane out up to here, which keeps far surfaces from flickering. 0 keeps it.
    /// </summary>
    [Stored]
    public float FarthestNear { get; set; }

    /// <summary>The part of the window or texture that the camera draws to, from (0, 0) to (1, 1).</summary>
    [Stored]
    public Rect Viewport { get; set; } = new(0, 0, 1, 1);

    /// <summary>Draws into a texture instead of the window.</summary>
    [Stored]
    public RenderTexture? Target { get; set; }

    /// <summary>
    /// Takes part in render scale, edge filter, vignette and contrast. Off for sharp things like an interface, which come after all others.
    /// </summary>
    [Stored]
    public bool HasEffects { get; set; } = true;

    /// <summary>Draws back faces instead of front faces, as a mirrored view needs.</summary>
    [Stored]
    public bool InvertCulling { get; set; }

    /// <summary>After everything it sees was drawn, before the effects.</summary>
    public event DrawPass? BeforeEffects;

    /// <summary>After all cameras, over the finished picture of the window; the view is the window's, in pixels.</summary>
    public static event DrawPass? Overlay;

    /// <summary>The camera that draws right now.</summary>
    public static Camera? Current { get; internal set; }

    /// <summary>The first camera tagged "MainCamera" that is on.</summary>
    public static Camera? Main => Stage.Cameras.Find(camera => camera.WorldObject.Tag == "MainCamera");

    /// <summary>Those that are on, in drawing order.</summary>
    public static IReadOnlyList<Camera> All => Stage.Cameras;

    /// <summary>Width by height. Follows its target until set; 0 follows again.</summary>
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

    /// <summary>World to camera space, which looks along -z. Setting it frees the camera from its object.</summary>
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

    /// <summary>Camera to clip space, in which depth runs from -w to w. Setting it makes fields like <see cref="FieldOfView"/> idle.</summary>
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

    /// <summary>Leaves out what is farther away on a layer; 0 means as far as <see cref="Far"/>.</summary>
    public void SetLayerDistance(int layer, float distance) => layerDistances[layer] = distance;

    /// <summary>Takes over all settings of another camera; not its pose.</summary>
    public void CopyFrom(Camera other)
    {
        (Depth, CullingMask, ClearMode, BackgroundColor) = (other.Depth, other.CullingMask, other.ClearMode, other.BackgroundColor);
        (FieldOfView, Orthographic, OrthographicSize) = (other.FieldOfView, other.Orthographic, other.OrthographicSize);
        (Near, Far, FarthestNear) = (other.Near, other.Far, other.FarthestNear);
        (Viewport, Target, HasEffects, InvertCulling) = (other.Viewport, other.Target, other.HasEffects, other.InvertCulling);
        other.layerDistances.CopyTo(layerDistances, 0);
        (ownView, ownProjection, ownAspect) = (other.ownView, other.ownProjection, other.ownAspect);
    }

    /// <summary>Draws now, also when it is off.</summary>
    public void Render() => FrameDrawing.Draw(this);

    /// <summary>Share of the viewport from its lower left corner; z is the distance ahead, below 0 behind, where x and y are mirrored.</summary>
    public Vector3 WorldToViewportPoint(Vector3 world)
    {
        var view = Vector4.Transform(new Vector4(world, 1), WorldToCamera);
        var clip = Vector4.Transform(view, Projection);
        if (clip.W == 0) return new Vector3(0.5f, 0.5f, 0);
        return new Vector3(clip.X / clip.W / 2 + 0.5f, clip.Y / clip.W / 2 + 0.5f, -view.Z);
    }

    /// <summary>Pixels from the lower left corner; z as in <see cref="WorldToViewportPoint"/>.</summary>
    public Vector3 WorldToScreenPoint(Vector3 world) => ViewportToScreenPoint(WorldToViewportPoint(world));

    /// <summary>The point that far ahead (z) at a place of the viewport.</summary>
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

    /// <summary>From the near plane into the world.</summary>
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

    /// <summary>How much of the picture's height something of a size fills at a place.</summary>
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
