namespace Zarn;

/// <summary>Prepares during the battle's loading what the first wave, shot, hit and kill would otherwise load in the middle of the fight.</summary>
static class BattleWarmUp
{
    /// <summary>What the battle's scripts first touch after the start, and the signatures with which C# first calls them.</summary>
    static readonly Type[] scripted =
    [
        typeof(Vector3), typeof(Transform), typeof(WorldObject), typeof(Time), typeof(Landscape), typeof(TerrainConfigItem), typeof(TerrainBoundaryItem),
        typeof(BattleContext), typeof(FightTimeMgr), typeof(FightOperateController), typeof(FightConsumeMgr), typeof(MissileDamageEffect), typeof(BulletHoleControl),
        typeof(LanguageManager), typeof(PilotKeys), typeof(VistaTools), typeof(RectTransform), typeof(Text),
        typeof(UnitManager), typeof(PlayerPlaneAction), typeof(AIPlaneAction), typeof(AIPlaneHierarchyKeeper), typeof(AIPlaneEntity), typeof(AIPlaneAttr),
        typeof(Dictionary<int, int>), typeof(Dictionary<byte, object>),
        typeof(Action<LuaTable, int, int>), typeof(Action<LuaTable, float, float>), typeof(Action<LuaTable, UnitManager>), typeof(Func<LuaTable, int, int, float>),
    ];

    public static void Run()
    {
        LoadTables();
        PropertySet.Prepare();
        LunoEnvManager.Inst.Env.Prepare(scripted);
    }

    static void LoadTables()
    {
        CfgDataCollection.GetAiBehaviourParamCfgData();
        CfgDataCollection.GetAiGradeParamCfgData();
        CfgDataCollection.GetAiLocationWeightCfgData();
        CfgDataCollection.GetAiPlaneStateArgCfgData();
        CfgDataCollection.GetAiPlaneStateCondCfgData();
        CfgDataCollection.GetAnimationCfgData();
        CfgDataCollection.GetPlaneBasePropertyCfgData();
        CfgDataCollection.GetVoiceCfgData();
    }
}
