namespace Zarn;

/// <summary>Restores the lightmaps of a template's renderers when it is created.</summary>
/// <remarks>Their shaders read it as _LightmapIndex and _LightmapScaleOffset. Those of the landscape have their light in the ground's picture instead.</remarks>
[PublicApi]
public class BuildingLightmapInfo : SceneBehaviour
{
    // Side by side.
    [Stored] public List<Renderer> Renderers = [];
    [Stored] public List<LightmapInfo> LightmapInfos = [];

    protected override void OnCreated()
    {
        foreach (var (renderer, info) in Renderers.Zip(LightmapInfos))
        {
            renderer.Values.SetFloat("_LightmapIndex", info.LightmapIndex);
            renderer.Values.SetVector("_LightmapScaleOffset", info.LightmapScaleOffset);
        }
    }
}
