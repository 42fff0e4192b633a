using Zarn;

/// <summary>
/// Renders one animated template at a time to a texture that pages share. The topmost page selects the animation; pages below keep a still picture of
/// the last frame.
/// </summary>
public class UISpriteAnimationMgr : MonoSingleton<UISpriteAnimationMgr>
{
    const string ChangeMessage = "MSG_ChangeUISpriteAnimation", HideMessage = "MSG_HideUISpriteAnimationPage";
    const string PreloadedAnimation = "3001";

    [Stored] public Vector2 TextureSize = new(1024, 1024);

    /// <summary>Factor on <see cref="TextureSize"/>.</summary>
    [Stored] public float Scale = 1;

    /// <summary>The pages, from bottom to top.</summary>
    readonly List<UISpriteData> recordList = [];

    readonly Dictionary<string, WorldObject?> animationGos = [];
    readonly Dictionary<RawImage, Texture> stills = [];
    Camera? camera;
    RenderTexture? renderTexture;
    string curAnimationName = "";
    WorldObject? animationGo;

    /// <summary>Makes a page the topmost one and shows the live texture in its image.</summary>
    public void SetRawImage(string pageName, RawImage image)
    {
        var top = recordList.LastOrDefault();
        if (top?.PageName != pageName)
        {
            if (top != null) SetStaticImage(top.Image);
            recordList.Add(new UISpriteData(pageName, image));
        }

        SetImageTexture(image, show: true);
    }

    public void UnsetRawImage(RawImage image) => SetImageTexture(image, show: false);

    public void SetImageTexture(RawImage image, bool show)
    {
        if (stills.Remove(image, out var still)) Engine.Destroy(still);
        if (image.Exists()) image.Texture = show ? renderTexture : null;
    }

    /// <summary>Replaces the live texture in an image with a copy of the current frame.</summary>
    public void SetStaticImage(RawImage image)
    {
        if (image.Exists() && image.Texture is RenderTexture live) image.Texture = stills[image] = live.Read();
    }

    /// <summary>Shows an animation. Without a name or template, nothing is shown and the camera stops.</summary>
    public void LoadAnimation(string name, bool showShadow)
    {
        if (name != curAnimationName)
        {
            animationGo.OrNull()?.SetActive(false);
            (curAnimationName, animationGo) = (name, name == "" ? null : InstanceOf(name));
            animationGo.OrNull()?.SetActive(true);
            if (camera.Exists()) camera.Enabled = animationGo.Exists();
        }

        animationGo.OrNull()?.GetComponent<UISpriteAnimationItem>().OrNull()?.ShowShadow(showShadow);
    }

    /// <summary>Changes the animation. Ignored unless the page is the topmost one.</summary>
    public void OnChangeAnimation(string pageName, string? animationName, bool showShadow)
    {
        if (recordList is not [.., var top] || top.PageName != pageName || (top.AnimationName, top.ShowShadow) == (animationName, showShadow)) return;
        (top.AnimationName, top.ShowShadow) = (animationName, showShadow);
        Show(top);
    }

    public void OnPageHide(string pageName)
    {
        recordList.RemoveAll(record => record.PageName == pageName);
        if (recordList is [.., var top]) Show(top);
        else LoadAnimation("", showShadow: false);
    }

    protected override void Construct()
    {
        var size = Vector2.Round(TextureSize * Scale);
        renderTexture = new RenderTexture((int)size.X, (int)size.Y, depth: false);
        camera = GetComponent<Camera>();
        if (camera.Exists())
        {
            (camera.Enabled, camera.Target) = (false, renderTexture);
            camera.Render();
        }

        Messenger<string, string?, bool>.AddListener(ChangeMessage, OnChangeAnimation);
        Messenger<string>.AddListener(HideMessage, OnPageHide);
        LoadAnimation(PreloadedAnimation, showShadow: false);
        LoadAnimation("", showShadow: false);
    }

    protected override void Release()
    {
        Messenger<string, string?, bool>.RemoveListener(ChangeMessage, OnChangeAnimation);
        Messenger<string>.RemoveListener(HideMessage, OnPageHide);
        foreach (var still in stills.Values) Engine.Destroy(still);
        if (renderTexture.Exists()) Engine.Destroy(renderTexture);
    }

    void Show(UISpriteData page)
    {
        LoadAnimation(page.AnimationName ?? "", page.ShowShadow);
        SetImageTexture(page.Image, animationGo.Exists());
    }

    WorldObject? InstanceOf(string name)
    {
        if (animationGos.TryGetValue(name, out var known)) return known;
        var template = Loader.UIPrefabLoader(name);
        return animationGos[name] = template.Exists() ? Engine.Instantiate(template, Transform) : null;
    }

    sealed record UISpriteData(string PageName, RawImage Image)
    {
        public string? AnimationName { get; set; }

        public bool ShowShadow { get; set; }
    }
}
