namespace Zarn;

// the hot air behind engines
public static partial class AppearanceControl
{
    static readonly Vector3 hotAirPlace = new(0, 0, -2.17f);
    static readonly List<ChromakeyLoader> chromakeyLoaders = [];

    /// <summary>Disables the heat shimmer for cameras other than the main one.</summary>
    public static bool FlameDistortEffectDisable { get; set; }

    /// <summary>Fills an array with the hot-air bodies behind burning flames, as far as there is room. Returns their number.</summary>
    /// <returns>How many there are in it.</returns>
    public static int GetChromakeyRenderers(MeshRenderer[] renderers)
    {
        ForgetLostFlames();
        var count = 0;
        foreach (var loader in chromakeyLoaders)
        {
            if (!loader.WorldObject.ActiveInScene) continue;
            foreach (var renderer in loader.RenderersForDistort ?? [])
                if (count < renderers.Length)
                    renderers[count++] = renderer;
        }

        return count;
    }

    static void EquipHotAir(WorldObject flame)
    {
        var loader = flame.GetOrAddComponent<ChromakeyLoader>();
        loader.LoadChromakeyWorldObject("EngineFlameDistortMesh", hotAirPlace, Vector3.Zero, Vector3.One);
        ForgetLostFlames(); // also where nobody asks for the bodies
        chromakeyLoaders.Add(loader);
    }

    static void ForgetLostFlames() => chromakeyLoaders.RemoveAll(static loader => !loader.Exists());

    [ResetState]
    static void Reset()
    {
        chromakeyLoaders.Clear();
        FlameDistortEffectDisable = false;
    }
}
