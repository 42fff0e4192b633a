/// <summary>Makes the emission of its renderer's materials pulse.</summary>
public class Tarsel_Glinting : SceneBehaviour
{
    const string Keyword = "_EMISSION";

    static readonly PropertyId colorName = "_EmissionColor";

    /// <summary>The colour of the glow. Only hue and saturation count.</summary>
    [Stored] public Color color = new Color32(61, 226, 0);

    [Stored] public float minBrightness;
    [Stored] public float maxBrightness = 0.5f;

    /// <summary>Speed of the pulse, in sweeps across the brightness range per second.</summary>
    [Stored] public float rate = 1;

    [Stored] public bool _autoStart;

    /// <summary>
    /// Stays empty without a renderer, so the loops over it do nothing.
    /// </summary>
    Material[] materials = [];
    float sweeps; // rising from 0 to 1, falling from 1 to 2

    public bool isGlinting { get; private set; }

    public void StartGlinting() => Switch(true);

    public void StopGlinting() => Switch(false);

    protected override void OnValidate()
    {
        if (IsWrong(minBrightness is < 0 or > 1, "最低亮度超出取值范围[0, 1]，已重置为0。")) minBrightness = 0;
        if (IsWrong(maxBrightness is < 0 or > 1, "最高亮度超出取值范围[0, 1]，已重置为1。")) maxBrightness = 1;
        // Checked after the two ranges, so both values lie in [0, 1] here. Equal values are
        // rejected too, as they leave nothing to sweep across.
        if (IsWrong(maxBrightness <= minBrightness, "最低亮度[MinBrightness]必须低于最高亮度[MaxBrightness]，已分别重置为0/1！")) (minBrightness, maxBrightness) = (0, 1);
        if (IsWrong(rate is < 0.2f or > 30, "闪烁频率超出取值范围[0.2, 30.0]，已重置为1.0。")) rate = 1;

        bool IsWrong(bool isWrong, string error)
        {
            if (isWrong) Log.Error(error, this);
            return isWrong;
        }
    }

    protected override void OnEnabled()
    {
        if (GetComponent<Renderer>().OrNull() is { } renderer)
            materials = [.. Enumerable.Range(0, renderer.SharedMaterials.Count).Select(renderer.OwnMaterial).OfType<Material>()];

        // Must follow the filling of the array, because Switch sets the keyword only on materials
        // already in it.
        if (_autoStart) StartGlinting();
    }

    protected override void OnUpdate()
    {
        if (!isGlinting) return;
        // Wrapping at 2 keeps the overshoot: 1.9 + 0.3 gives 0.2. At rate 1 a full pulse takes two
        // seconds.
        sweeps = (sweeps + Time.Delta * rate) % 2;
        var hsv = color.ToHsv();
        // Folds the phase into a triangle: with the default range, 0.5 and 1.5 both give 0.25, and
        // 1 gives the peak of 0.5.
        var glow = Color.FromHsv(hsv.X, hsv.Y, float.Lerp(minBrightness, maxBrightness, 1 - Math.Abs(sweeps - 1)));
        foreach (var material in materials) material.SetColor(colorName, glow);
    }

    /// <summary>
    /// Inside the loop isGlinting still holds the old state, so a first start leaves the colours
    /// alone and a stop blackens them.
    /// </summary>
    void Switch(bool on)
    {
        foreach (var material in materials)
        {
            material.SetKeyword(Keyword, on);
            if (isGlinting) material.SetColor(colorName, Color.Black); // the standard shader emits whatever the keyword says
        }

        (isGlinting, sweeps) = (on, 0);
    }
}
