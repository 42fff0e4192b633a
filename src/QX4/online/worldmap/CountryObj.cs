using System.Globalization;
using Zarn;

namespace WorldMap;

/// <summary>The mesh of a territory, which can glow, pulse and change its colour. The territory's id follows the "_" in the object's name.</summary>
public class CountryObj : SceneBehaviour
{
    const int FirstTerritory = 1000;

    static readonly PropertyId glowColor = "_GlowColor", glow = "_Glow", glowAlpha = "_GlowAlpha", overlay = "_Overlay", overlayColor = "_OverlayColor";

    /// <summary>Only used by scripts.</summary>
    [Stored] public int[] OutlineIndex = [];

    [Stored] public MeshRenderer? MeshRenderer;

    public Color OverlayColor { get; private set; } = Color.White;

    public Color GlowColor { get; private set; } = Color.White;

    // The pulse. It counts frames, not time.
    bool enableGlowAni;
    float aniCnt;
    float aniFrame = 30;
    float curFrame;
    bool fadeIn;

    ShaderValues Block => Renderer.Values;

    MeshRenderer Renderer => MeshRenderer.Exists() ? MeshRenderer : MeshRenderer = WorldObject.GetComponent<MeshRenderer>()!;

    public void SetGlowColor(float r, float g, float b, float a) => GlowColor = new Color(r, g, b, a);

    /// <param name="htmlClr">A colour such as "#FF5040".</param>
    public void SetOverlayColor(string htmlClr) => OverlayColor = Color.TryParse(htmlClr, out var color) ? color : default;

    public void EnableOverlay()
    {
        Block.SetColor(overlayColor, OverlayColor);
        Block.SetFloat(overlay, 1);
    }

    public void DisableOverlay() => Block.SetFloat(overlay, 0);

    public void EnableGlow()
    {
        Block.SetColor(glowColor, GlowColor);
        Block.SetFloat(glow, 1);
    }

    public void DisableGlow() => Block.SetFloat(glow, 0);

    /// <summary>Makes the territory pulse a few times.</summary>
    /// <param name="aniFrame">The number of frames in which the territory becomes bright, and again in which it becomes dark.</param>
    public void EnableGlowAni(float r, float g, float b, float a, int anicnt, float aniFrame)
    {
        SetGlowColor(r, g, b, a);
        enableGlowAni = true;
        aniCnt = anicnt;
        this.aniFrame = aniFrame;
        curFrame = 0;
        fadeIn = true;
        EnableGlow();
        Block.SetFloat(glowAlpha, 0);
    }

    public void DisableGlowAni()
    {
        (enableGlowAni, curFrame) = (false, 0);
        Block.SetFloat(glowAlpha, 1);
        DisableGlow();
    }

    protected override void OnStart()
    {
        var isTerritory = int.TryParse(WorldObject.Name.Split('_').ElementAtOrDefault(1), CultureInfo.InvariantCulture, out var id) && id >= FirstTerritory;
        Renderer.SortingOrder = LunoEnvManager.Inst.Env.Get<int>(isTerritory ? "MapUISortLayer.CtryMesh" : "MapUISortLayer.NoUseMesh");
        Renderer.Material!.Queue = isTerritory ? 3100 : 2900;
    }

    protected override void OnUpdate()
    {
        if (!enableGlowAni || aniCnt <= 0) return;
        var share = ++curFrame / aniFrame;
        Block.SetFloat(glowAlpha, fadeIn ? share : 1 - share);
        if (share < 1) return;
        curFrame = 0;
        fadeIn = !fadeIn;
        if (fadeIn && --aniCnt <= 0) DisableGlowAni();
    }
}
