namespace Zarn;

/// <summary>Makes territories blink. The map's script replaces <see cref="PlayTwinkle"/> and uses the values here.</summary>
public class TwinkleRegionMgr : MonoSingleton<TwinkleRegionMgr>
{
    public static readonly PropertyId TwinkleColor = "_Color";

    public List<Mesh> twinkleRegionFilters = new(1);
    public List<MeshRenderer> twinkleRegionRenderers = new(1);

    [Stored] public Shader? twinkleShader;

    /// <summary>Opacity over one blink.</summary>
    [Stored] public AnimationCurve easeType = new(new(0, 1), new(0.25f, 0), new(0.5f, 1), new(0.75f, 0), new(1, 1));

    /// <summary>Does nothing. Scripts can replace it.</summary>
    public void PlayTwinkle(int[] regions) { }

    public void TestPlay(int region) => PlayTwinkle([region]);

    /// <summary>Does nothing. Scripts can replace it.</summary>
    protected override void Construct() { }

    /// <inheritdoc cref="Construct"/>
    protected override void Release() { }
}
