namespace Zarn;

/// <summary>Passes the size, options and light of the sea to its shader.</summary>
public class WaterControl : SceneBehaviour
{
    static readonly PropertyId oceanWidthId = "_OceanWidth";
    static readonly PropertyId oceanHeightId = "_OceanHeight";
    static readonly PropertyId worldLightDirId = "_WorldLightDir";

    /// <summary>The light for reflections on the water, along its forward axis.</summary>
    [Stored] public Transform? SpecularLight;

    // Metres that the map of its depths covers.
    [Stored] public int Width = 81920;
    [Stored] public int Height = 81920;

    [Stored] public Renderer? Renderer;
    [Stored] public Material? Mat;

    /// <summary>Draws shallows and surf.</summary>
    [Stored] public bool HasShoreLine = true;

    /// <summary>Reflects the sky.</summary>
    [Stored] public bool HasReflection = true;

    public void Init()
    {
        if (Renderer.Exists()) Mat = Renderer.SharedMaterial;
        if (!Mat.Exists()) return;
        Mat.SetFloat(oceanWidthId, 1f / Width);
        Mat.SetFloat(oceanHeightId, 1f / Height);
        Switch(Mat, "SHORELINE", HasShoreLine);
        Switch(Mat, "REFLECTION", HasReflection);
        Switch(Mat, "TEXTUREDEPENDENT", true);
    }

    public void SetSpecularLight()
    {
        if (Mat.Exists() && SpecularLight.Exists()) Mat.SetVector(worldLightDirId, SpecularLight.Forward);
    }

    protected override void OnCreated()
    {
        Init();
        SetSpecularLight();
    }

    static void Switch(Material material, string feature, bool isOn)
    {
        material.SetKeyword(feature + "_ON", isOn);
        material.SetKeyword(feature + "_OFF", !isOn);
    }
}
