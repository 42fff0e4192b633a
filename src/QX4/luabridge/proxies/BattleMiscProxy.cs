using Zarn;
using Zarn.QX4;

/// <summary>Tells the scripts that run a battle mode what happened to its units.</summary>
public static class BattleMiscProxy
{
    public static readonly ScriptTable BattlefieldTaskCache = new("BattlefieldTaskCache");
    public static readonly ScriptTable NavalBattleController = new("NavalBattleController");
    public static readonly ScriptTable FlyTrainingRoadMgr = new("FlyTrainingRoadMgr");
    public static readonly ScriptTable CareerRController = new("CareerRController");
    public static readonly ScriptTable EscortAirbusController = new("EscortAirbusController");

    public static Action<LuaTable, UnitManager> onUnitDestroyDelegate => BattlefieldTaskCache.Method<Action<LuaTable, UnitManager>>("OnUnitDestroy");

    public static Action<LuaTable, int> onPlaneFlyEnter => FlyTrainingRoadMgr.Method<Action<LuaTable, int>>("OnEnterPoint");

    public static Action<LuaTable, int, int> onPlaneFlyExit => FlyTrainingRoadMgr.Method<Action<LuaTable, int, int>>("OnExitPoint");

    public static Action<LuaTable, int> onPlaneEnterPoint => CareerRController.Method<Action<LuaTable, int>>("OnPlaneEnterPoint");

    public static Action<LuaTable, int> onPlaneExitPoint => CareerRController.Method<Action<LuaTable, int>>("OnPlaneExitPoint");

    /// <summary>False in other battles.</summary>
    public static bool IsNavalBattleCreatedEnemyNPC => NavalBattleController.Value<bool>("isCreatedEnemyNPC");

    public static void OnUnitDestroy(UnitManager unitManager) => onUnitDestroyDelegate(BattlefieldTaskCache.Table!, unitManager);

    public static void OnFlyEnter(int pointIndex) => onPlaneFlyEnter(FlyTrainingRoadMgr.Table!, pointIndex);

    /// <param name="validDir">1 when the plane flew through the right way, else -1.</param>
    public static void OnFlyExit(int pointIndex, int validDir) => onPlaneFlyExit(FlyTrainingRoadMgr.Table!, pointIndex, validDir);

    public static void OnPlaneEnterPoint(int pointIndex) => onPlaneEnterPoint(CareerRController.Table!, pointIndex);

    public static void OnPlaneExitPoint(int pointIndex) => onPlaneExitPoint(CareerRController.Table!, pointIndex);

    /// <summary>The plane stands on the runway.</summary>
    public static void OnPlaneStop()
    {
        RunIn(GameMode.CareerR, "CareerRController:OnPlaneStop()");
        RunIn(GameMode.NEXO_FREE_FLIGHT, "FreeFlightController:OnPlaneStop()");
    }

    /// <summary>The plane rolls along the runway.</summary>
    public static void OnPlaneSlide() => RunIn(GameMode.CareerR, "CareerRController:OnPlaneSlide()");

    /// <summary>The plane has left the runway.</summary>
    public static void OnTakeOff()
    {
        RunIn(GameMode.CareerR, "CareerRController:OnTakeOff()");
        if (BattleContext.PlayerUnitManager.OrNull()?.IsAlive == true) RunIn(GameMode.NEXO_FREE_FLIGHT, "FreeFlightController:OnTakeOff()");
    }

    /// <summary>The plane has touched down.</summary>
    public static void OnLandWay() => RunIn(GameMode.CareerR, "CareerRController:OnLandWay()");

    public static void EscortAirbus_NextRound() => RunIn(GameMode.NEXO_ESCORTAIRBUS, "EscortAirbusController:EnterNextRound()");

    /// <summary>A new battle brings controllers of its own.</summary>
    public static void Reset()
    {
        NavalBattleController.Clear();
        FlyTrainingRoadMgr.Clear();
        CareerRController.Clear();
    }

    static void RunIn(GameMode mode, string text)
    {
        if (BattleContext.GameMode == mode) LunoEnvManager.Inst.Env.Run(text);
    }
}
