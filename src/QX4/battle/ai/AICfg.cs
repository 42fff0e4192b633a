namespace Zarn;

/// <summary>Groups of AI ids, and the flight box of AI planes.</summary>
public static class AICfg
{
    /// <summary>The flight box of the current terrain. All values are zero until <see cref="ReloadTerrain"/> was called.</summary>
    public static TerrainBoundaryItem Boundary { get; set; }

    public static void ReloadTerrain(TerrainName terrainName) => Boundary = CfgDataCollection.GetTerrainCfgData().GetConfig(terrainName).NpcLimit;

    public static bool IsAiPlayer(int aiId) => aiId / 1000 == 20;

    public static bool IsCampaignNpcPlane(int aiId) => aiId / 1000 == 25;

    public static bool IsCampaignWingmanNpcPlane(int aiId) => aiId / 1000 == 26;

    public static bool IsDrone(int aiId) => aiId is >= 25001 and <= 25004;

    public static bool IsBossNpcPlane(int aiId) => aiId is >= 11300 and <= 11499;

    /// <summary>True if the legacy brain releases decoys for this id.</summary>
    public static bool NeedFlameTraceStateNpc(int aiId) => IsBossNpcPlane(aiId);

    public static bool IsDarkBossPlane(int aiId, int unitFlag) => IsBossNpcPlane(aiId) && unitFlag == 1;

    public static bool IsSpaceElevator(int aiId) => aiId is >= 1121 and <= 1124;

    public static bool IsDroneCarrierEngine(int aiId) => aiId is >= 1111 and <= 1114;

    /// <summary>The leader of a campaign wingman; null for any other unit.</summary>
    public static UnitManager? GetLeaderUnit(UnitManager? unit) =>
        unit.Exists() && unit.Action is AIPlaneAction && unit.IsWingman() && unit.HasParent ? BattleContext.GetUnit(unit.ParentHashCode) : null;

    [ResetState]
    static void Reset() => Boundary = default;
}
