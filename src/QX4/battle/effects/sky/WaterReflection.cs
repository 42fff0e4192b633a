namespace Zarn;

/// <summary>Renders the reflections on the sea to a small texture, at quality levels with extra passes.</summary>
[ExecutionOrder(StepOrder.Hud)] // after the cameras have moved
public class WaterReflection : SceneBehaviour
{
    const int TextureSize = 256;
    const string MirrorKeyword = "MIRROR";

    /// <summary>Updates the reflections only every second frame.</summary>
    public static bool doOptimize = true;

    static readonly PropertyId reflectionTexId = "_ReflectionTex";
    static readonly PropertyId reflectionMatrixId = "_ReflectionMatrix";

    [Stored] public Color ClearColor = new(0.5f, 0.5f, 0.5f);

    /// <summary>Height in metres above the surface below which nothing is reflected.</summary>
    [Stored] public float ClipPlaneOffset = 0.07f;

    [Stored] public int ReflectLayers = Layers.All;

    /// <summary>The sea; by default the one on the same object.</summary>
    [Stored] public WaterControl? WaterControl;

    Material? mat;
    Camera? reflectionCamera;

    public static float Sgn(float a) => a > 0 ? 1 : a < 0 ? -1 : 0;

    /// <param name="plane">The plane's unit normal, with the offset in w.</param>
    public static Matrix4x4 CalculateReflectionMatrix(Vector4 plane) => Matrix4x4.CreateReflection(new Plane(plane));

    /// <summary>Replaces a projection's near plane with a plane in camera space.</summary>
    public static Matrix4x4 CalculateObliqueMatrix(Matrix4x4 projection, Vector4 clipPlane)
    {
        Matrix4x4.Invert(projection, out var inverse);
        var farCorner = Vector4.Transform(new Vector4(Sgn(clipPlane.X), Sgn(clipPlane.Y), 1, 1), inverse);
        var scaled = clipPlane * (2 / Vector4.Dot(clipPlane, farCorner));
        for (var row = 0; row < 4; row++) projection[row, 2] = scaled[row] - projection[row, 3];
        return projection;
    }

    public Vector4 CameraSpacePlane(Camera cam, Vector3 pos, Vector3 normal, float sideSign)
    {
        var point = Vector3.Transform(pos + normal * ClipPlaneOffset, cam.WorldToCamera);
        var direction = Mathx.Normalize(Vector3.TransformNormal(normal, cam.WorldToCamera)) * sideSign;
        return new Vector4(direction, -Vector3.Dot(point, direction));
    }

    public void Init()
    {
        if (!mat.Exists()) mat = (WaterControl = WaterControl.OrNull() ?? GetComponent<WaterControl>()).OrNull()?.Mat;
        if (mat.Exists()) CreateReflectionCameraFor();
    }

    public void CreateReflectionCameraFor()
    {
        if (!reflectionCamera.Exists()) reflectionCamera = new WorldObject("ReflCamera", Transform).AddComponent<Camera>();
        var camera = reflectionCamera;
        if (!camera.Target.Exists()) camera.Target = CreateTextureFor();
        (camera.Enabled, camera.InvertCulling) = (false, true);
        camera.ClearMode = ClearMode.Color;
        camera.BackgroundColor = ClearColor;
        camera.CullingMask = ReflectLayers;
    }

    public RenderTexture CreateTextureFor() => new(TextureSize, TextureSize) { Name = "__MirrorReflection" + InstanceId, Wrap = TextureWrap.Clamp };

    public void RenderReflectionFor(Transform? reflectiveSurface, Camera? curCamera, Camera? reflectCamera)
    {
        if (!reflectiveSurface.Exists() || !curCamera.Exists() || !reflectCamera.Exists() || !mat.Exists()) return;
        var point = reflectiveSurface.Position;
        var normal = reflectiveSurface.Up;
        var eye = curCamera.Transform;
        var mirror = CalculateReflectionMatrix(new Vector4(normal, -Vector3.Dot(normal, point) - ClipPlaneOffset));
        reflectCamera.WorldToCamera = mirror * curCamera.WorldToCamera;
        reflectCamera.Projection = CalculateObliqueMatrix(curCamera.Projection, CameraSpacePlane(reflectCamera, point, normal, 1));
        reflectCamera.FieldOfView = curCamera.FieldOfView; // for the choice of detail levels
        reflectCamera.Transform.SetPose(Vector3.Transform(eye.Position, mirror), Mathx.Euler(eye.Euler with { X = -eye.Euler.X }));
        reflectCamera.Render();

        // With its own matrix the image stays in place on the frames in between, however fast the view turns.
        mat.SetMatrix(reflectionMatrixId, reflectCamera.WorldToCamera * reflectCamera.Projection);
        mat.SetTexture(reflectionTexId, reflectCamera.Target);
        mat.SetKeyword(MirrorKeyword, true);
    }

    protected override void OnLateUpdate()
    {
        if (!Quality.Current.HasExtraPasses)
        {
            Release();
            return;
        }

        if (doOptimize && Time.FrameCount % 2 != 0) return;
        if (!reflectionCamera.Exists()) Init();
        RenderReflectionFor(Transform, EffectView.Camera, reflectionCamera);
    }

    protected override void OnDisabled() => Release();

    void Release()
    {
        if (mat.Exists() && mat.IsKeywordOn(MirrorKeyword))
        {
            mat.SetTexture(reflectionTexId, null);
            mat.SetKeyword(MirrorKeyword, false);
        }

        if (!reflectionCamera.Exists()) return;
        Engine.Destroy(reflectionCamera.Target);
        Engine.Destroy(reflectionCamera.WorldObject);
        reflectionCamera = null;
    }

    [ResetState]
    static void Reset() => doOptimize = true;
}
