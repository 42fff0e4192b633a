using Nexo;

namespace Zarn;

/// <summary>Gives a map its clouds when the battle begins, or bad weather in their place.</summary>
public class SceneEffectLoader : SceneBehaviour
{
    /// <summary>The weather hangs below it.</summary>
    [Stored] public Transform? parentTran;

    /// <summary>What belongs to a fine day.</summary>
    [Stored] public WorldObject?[] RegularEffectList = [];

    // Templates; a map without the first always has a fine day.
    [Stored] public WorldObject? WeatherEffectPrefab;
    [Stored] public WorldObject? SkyPrefab;
    [Stored] public WorldObject? FogPrefab;

    bool m_Replaced;

    /// <summary>Brings the weather if the room has some.</summary>
    public void CheckEffect()
    {
        if (WeatherEffectPrefab.Exists() && GameRoomMgr.Exist && GameRoomMgr.Inst.WeatherId > 0) ReplaceEffect();
    }

    public void ReplaceEffect()
    {
        if (m_Replaced) return;
        m_Replaced = true;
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
        if (!m_Replaced) LoadCloud();
    }

    static void Add(WorldObject? template, Transform? parent)
    {
        if (template.Exists()) Engine.Instantiate(template, parent, keepWorld: true);
    }
}
