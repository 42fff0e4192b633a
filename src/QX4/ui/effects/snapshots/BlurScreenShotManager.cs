using Zarn;

/// <summary>Takes a small, blurred screenshot of the scene and the base page as the background of a pop-up. While it is shown, the scene isn't drawn.</summary>
public class BlurScreenShotManager : MonoSingleton<BlurScreenShotManager>
{
    public const string Normal2dLayer = "UI";

    /// <summary>The layer of the canvases that are part of the screenshot, despite the name.</summary>
    public const string Exclude2dLayer = "GUI";

    /// <summary>Layers that are left out of the screenshot.</summary>
    public static string[] Exclude3dLayers = [];

    static readonly PropertyId blurSizePropertyId = "_BlurSize";

    static readonly Shader blurShader = new("UI/Blur", Shader.ScreenVertex, """
        in vec2 vUv;
        out vec4 color;
        uniform sampler2D _MainTex;
        uniform float _BlurSize;

        vec3 pair(vec2 way) { return texture(_MainTex, vUv - way).rgb + texture(_MainTex, vUv + way).rgb; }

        void main()
        {
        #ifdef VERTICAL
            vec2 way = vec2(0, 0.3 * _BlurSize / textureSize(_MainTex, 0).y);
        #else
            vec2 way = vec2(0.3 * _BlurSize / textureSize(_MainTex, 0).x, 0);
        #endif
            color = vec4(texture(_MainTex, vUv).rgb * 0.4 + pair(way) * 0.245 + pair(2 * way) * 0.055, 1);
        }
        """);

    /// <summary>The interface's camera.</summary>
    [Stored] public Camera? _2dCamera;

    /// <summary>The scene's camera. If it isn't set, all cameras that draw the scene to the window are used; the cockpit view has three.</summary>
    [Stored] public Camera? _3dCamera;

    /// <summary>The parent of the pages below pop-ups.</summary>
    [Stored] public RectTransform? _basePageParent;

    /// <summary>How often the screenshot's size is halved. For the blur it is halved as many times again.</summary>
    [Stored] public int downSample = 2;

    [Stored] public float _blurSize = 1;
    [Stored] public int iteration = 3;

    readonly List<(Camera Camera, int Mask)> sceneCameras = []; // with their culling masks from before the blur
    RawImage? targetRawImage;
    bool isDynamic;
    bool blur2d;
    bool blur3d;
    RenderTexture? shotTexture;
    RenderTexture? outputTexture;
    RenderTexture? blurred;
    RenderTexture? halfBlurred;
    Canvas[] blurred2dCanvases = [];
    Canvas? addedCanvas;

    public static int Exclude2dLayerMask => Layers.Mask(Exclude2dLayer);

    public static int Exclude3dLayerMask => Layers.Mask(Exclude3dLayers);

    public bool IsWorking { get; private set; }

    public Texture? OutputImage => outputTexture;

    public Material BlurMat { get; } = new(blurShader) { Depth = DepthMode.Ignore, Cull = CullMode.None };

    /// <summary>Takes a screenshot and shows it. Does nothing while another one is active, or if a camera is missing.</summary>
    /// <param name="dynamic">Takes the picture in every frame instead of once.</param>
    public void StartWork(RawImage renderTarget, bool blur3d, bool blur2d, bool dynamic)
    {
        if (IsWorking || blur2d && !_2dCamera.Exists() || !FindSceneCameras()) return;
        targetRawImage = renderTarget;
        this.blur3d = blur3d;
        this.blur2d = blur2d;
        isDynamic = dynamic;
        IsWorking = true;
        Init2dSetting();
        if (!dynamic) Process();
    }

    /// <summary>Restores cameras and layers. The screenshot stays valid until the next one.</summary>
    public void StopWork()
    {
        ShowScene(true);
        sceneCameras.Clear();
        targetRawImage = null;
        blur3d = false;
        blur2d = false;
        isDynamic = false;
        IsWorking = false;
        DeInit2dSetting();
    }

    /// <summary>Hides the scene without a screenshot, until <see cref="StopWork"/>.</summary>
    public void Close3DCamera()
    {
        if (IsWorking) return;
        IsWorking = true;
        FindSceneCameras();
        ShowScene(false);
    }

    /// <summary>Draws the scene although a screenshot is active, for example while that fades in.</summary>
    public void ShowScene(bool isShown)
    {
        foreach (var (camera, mask) in sceneCameras)
            if (camera.Exists() && mask != 0)
                camera.CullingMask = isShown ? mask : 0;
    }

    /// <summary>Takes the screenshot, blurs it and shows it.</summary>
    public void Process()
    {
        Canvas.Update(); // the pages as they are now, laid out for the window and not for the small picture
        RenderTexture.Fit(ref shotTexture, Shrunk(Screen.Size), depth: true);
        RenderTexture.Fit(ref outputTexture, shotTexture.Size);
        if (blur3d)
        {
            foreach (var (camera, mask) in sceneCameras) Capture(camera, mask & ~Exclude3dLayerMask);
            ShowScene(false);
        }

        if (blur2d) Capture(_2dCamera, Exclude2dLayerMask);
        shotTexture.DrawTo(outputTexture);
        DoBlur(outputTexture);
        if (targetRawImage.Exists()) targetRawImage.Texture = outputTexture;
    }

    /// <summary>Blurs a texture in place.</summary>
    public void DoBlur(RenderTexture src)
    {
        RenderTexture.Fit(ref blurred, Shrunk(src.Size));
        RenderTexture.Fit(ref halfBlurred, blurred.Size);
        src.DrawTo(blurred);
        for (var i = 0; i < iteration; i++) Blur(blurred, halfBlurred, blurred, _blurSize * i + 1);

        // Once more at the full size, where it smooths the steps of the enlargement.
        blurred.DrawTo(src);
        RenderTexture.Fit(ref shotTexture, src.Size, depth: true);
        Blur(src, shotTexture, src, 2 << downSample);
    }

    protected override void Construct() { }

    protected override void Release()
    {
        ShowScene(true);
        foreach (var texture in new[] { shotTexture, outputTexture, blurred, halfBlurred }) Engine.DestroyNow(texture);
    }

    protected override void OnLateUpdate()
    {
        if (IsWorking && isDynamic) Process();
    }

    bool FindSceneCameras()
    {
        sceneCameras.Clear();
        if (_3dCamera.Exists()) sceneCameras.Add((_3dCamera, _3dCamera.CullingMask));
        else sceneCameras.AddRange(Camera.All.Where(camera => camera.HasEffects && !camera.Target.Exists() && camera != _2dCamera).Select(camera => (camera, camera.CullingMask)));
        return sceneCameras.Count > 0;
    }

    /// <summary>Moves the base pages to a layer of their own, so that the picture never holds the pop-up itself.</summary>
    void Init2dSetting()
    {
        if (!blur2d || !_basePageParent.Exists()) return;
        if (!_basePageParent.GetComponent<Canvas>().Exists())
        {
            addedCanvas = _basePageParent.WorldObject.AddComponent<Canvas>();
            addedCanvas.Camera = _2dCamera;
        }

        blurred2dCanvases = [.. _basePageParent.WorldObject.GetComponentsInChildren<Canvas>()];
        MoveCanvasesTo(Exclude2dLayer);
    }

    void DeInit2dSetting()
    {
        MoveCanvasesTo(Normal2dLayer);
        blurred2dCanvases = [];
        Engine.DestroyNow(addedCanvas);
    }

    void MoveCanvasesTo(string layer)
    {
        foreach (var canvas in blurred2dCanvases)
            if (canvas.Exists())
                canvas.WorldObject.Layer = Layers.IndexOf(layer);
    }

    Vector2 Shrunk(Vector2 size) => new(Math.Max(1, (int)size.X >> downSample), Math.Max(1, (int)size.Y >> downSample));

    void Capture(Camera? camera, int mask)
    {
        if (!camera.Exists() || !camera.WorldObject.ActiveInScene) return;
        var before = (camera.Target, camera.CullingMask);
        (camera.Target, camera.CullingMask) = (shotTexture, mask);
        camera.Render();
        (camera.Target, camera.CullingMask) = before;
    }

    void Blur(RenderTexture from, RenderTexture between, RenderTexture to, float size)
    {
        BlurMat.SetFloat(blurSizePropertyId, size);
        BlurMat.SetKeyword("VERTICAL", true);
        from.DrawTo(between, BlurMat);
        BlurMat.SetKeyword("VERTICAL", false);
        between.DrawTo(to, BlurMat);
    }

    [ResetState]
    static void Reset() => Exclude3dLayers = [];
}
