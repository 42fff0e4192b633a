using Zarn;
using Zarn.QX4;

/// <summary>Notifies the Lua controllers of battle modes about events of units.</summary>
public static class BattleMiscProxy
{
    static readonly ScriptTable battlefieldTaskCache = new("BattlefieldTaskCache");
    static readonly ScriptTable navalBattleController = new("NavalBattleController");
    static readonly ScriptTable flyTrainingRoadMgr = new("FlyTrainingRoadMgr");
    static readonly ScriptTable careerRController = new("CareerRController");
    static readonly ScriptTable escortAirbusController = new("EscortAirbusController");

    public static LuaTable? BattlefieldTaskCache => battlefieldTaskCache.Table;

    public static LuaTable? NavalBattleController => navalBattleController.Table;

    public static LuaTable? FlyTrainingRoadMgr => flyTrainingRoadMgr.Table;

    public static LuaTable? CareerRController => careerRController.Table;

    public static LuaTable? EscortAirbusController => escortAirbusController.Table;

    public static Action<LuaTable, UnitManager>? onUnitDestroyDelegate => battlefieldTaskCache.Optional<Action<LuaTable, UnitManager>>("OnUnitDestroy");

    public static Action<LuaTable, int>? onPlaneFlyEnter => flyTrainingRoadMgr.Optional<Action<LuaTable, int>>("OnEnterPoint");

    public static Action<LuaTable, int, int>? onPlaneFlyExit => flyTrainingRoadMgr.Optional<Action<LuaTable, int, int>>("OnExitPoint");

    public static Action<LuaTable, int>? onPlaneEnterPoint => careerRController.Optional<Action<LuaTable, int>>("OnPlaneEnterPoint");

    public static Action<LuaTable, int>? onPlaneExitPoint => careerRController.Optional<Action<LuaTable, int>>("OnPlaneExitPoint");

    /// <summary>True once a naval battle has spawned its enemies; false in other battles.</summary>
    public static bool IsNavalBattleCreatedEnemyNPC => navalBattleController.Value<bool>("isCreatedEnemyNPC");

    public static void OnUnitDestroy(UnitManager unitManager) => battlefieldTaskCache.Tell("OnUnitDestroy", unitManager);

    public static void OnFlyEnter(int pointIndex) => flyTrainingRoadMgr.Tell("OnEnterPoint", pointIndex);

    /// <param name="validDir">1 when the plane flew through the right way, else -1.</param>
    public static void OnFlyExit(int pointIndex, int validDir) => flyTrainingRoadMgr.Tell("OnExitPoint", pointIndex, validDir);

    public static void OnPlaneEnterPoint(int pointIndex) => careerRController.Tell("OnPlaneEnterPoint", pointIndex);

    public static void OnPlaneExitPoint(int pointIndex) => careerRController.Tell("OnPlaneExitPoint", pointIndex);

    /// <summary>Reports that the plane has stopped on the runway.</summary>
    public static void OnPlaneStop()
    {
        RunIn(GameMode.CareerR, "CareerRController:OnPlaneStop()");
        RunIn(GameMode.NEXO_FREE_FLIGHT, "FreeFlightController:OnPlaneStop()");
    }

    /// <summary>Reports that the plane is rolling along the runway.</summary>
    public static void OnPlaneSlide() => RunIn(GameMode.CareerR, "CareerRController:OnPlaneSlide()");

    /// <summary>Reports that the plane has taken off.</summary>
    public static void OnTakeOff()
    {
        RunIn(GameMode.CareerR, "CareerRController:OnTakeOff()");
        if (BattleContext.PlayerUnitManager.OrNull()?.IsAlive == true) RunIn(GameMode.NEXO_FREE_FLIGHT, "FreeFlightController:OnTakeOff()");
    }

    /// <summary>Reports that the plane has touched down.</summary>
    public static void OnLandWay() => RunIn(GameMode.CareerR, "CareerRController:OnLandWay()");

    public static void EscortAirbus_NextRound() => RunIn(GameMode.NEXO_ESCORTAIRBUS, "EscortAirbusController:EnterNextRound()");

    /// <summary>Forgets the controllers, because each battle creates its own.</summary>
    public static void Reset()
    {
        navalBattleController.Clear();
        flyTrainingRoadMgr.Clear();
        careerRController.Clear();
    }

    static void RunIn(GameMode mode, string text)
    {
        if (BattleContext.GameMode == mode) LunoEnvManager.Inst.Env.Run(text);
    }
}
