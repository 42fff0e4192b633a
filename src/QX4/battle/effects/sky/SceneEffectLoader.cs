using Nexo;

namespace Zarn;

/// <summary>Adds clouds, or bad weather, to a map when a battle begins.</summary>
public class SceneEffectLoader : SceneBehaviour
{
    /// <summary>The parent of the weather effects.</summary>
    [Stored] public Transform? parentTran;

    /// <summary>Objects that are shown in fine weather only.</summary>
    [Stored] public WorldObject?[] RegularEffectList = [];

    // Templates; a map without the first always has a fine day.
    [Stored] public WorldObject? WeatherEffectPrefab;
    [Stored] public WorldObject? SkyPrefab;
    [Stored] public WorldObject? FogPrefab;

    bool replaced;

    /// <summary>Loads the bad weather, if the room has some.</summary>
    public void CheckEffect()
    {
        if (WeatherEffectPrefab.Exists() && GameRoomMgr.Exist && GameRoomMgr.Inst.WeatherId > 0) ReplaceEffect();
    }

    public void ReplaceEffect()
    {
        if (replaced) return;
        replaced = true;
        Add(WeatherEffectPrefab, parentTran);
        Add(SkyPrefab, Transform);
        Add(FogPrefab, Transform);
        foreach (var effect in RegularEffectList) effect.OrNull()?.SetActive(false);
    }

    public void LoadCloud() =>
        Add(Loader.PrefabLoader($"scene_cloud_prefab_CloudSystem_{TerrainCfgData.GetLoadTerrainName(BattleContext.TerrainName)}"), parent: null);

    protected override void OnStart()
    {
        CheckEffect();
        if (!replaced) LoadCloud();
    }

    static void Add(WorldObject? template, Transform? parent)
    {
        if (template.Exists()) Engine.Instantiate(template, parent, keepWorld: true);
    }
}
