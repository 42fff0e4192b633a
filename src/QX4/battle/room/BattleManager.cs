using System.Collections;

namespace Zarn;

/// <summary>The current battle. Scripts define its rules; this class notifies them of its start, updates and end.</summary>
public partial class BattleManager : MonoSingleton<BattleManager>
{
    readonly ScriptTable rules = new(nameof(BattleManager));

    /// <summary>The Lua object of this battle.</summary>
    public LuaTable? LuaBattleManager => rules.Table;

    /// <summary>True while a cutscene is shown, during which planes stand still.</summary>
    public bool IsInMovie { get; set; }

    public bool IsFinished { get; private set; }

    /// <summary>True if the battle is over; false if there is none.</summary>
    public static bool IsGameOver => Exist && Inst.IsFinished;

    public void SetIsFinished(bool isFinished) => IsFinished = isFinished;

    /// <param name="battleStatusJsonContent">The result as JSON, as the room has sent it.</param>
    public void FinishBattle_Online(string? battleStatusJsonContent, bool isEarlyExit) =>
        rules.Tell(nameof(FinishBattle_Online), battleStatusJsonContent, isEarlyExit);

    protected override void Construct()
    {
        LunoEnvManager.Inst.Env.Run("""
            require 'battle.BattleManager'
            BattleManager = _BattleManager:new()
            """);
        LuaBattleManager!.Set("worldObject", WorldObject);
    }

    protected override void OnEnabled() => rules.Tell("OnEnable");

    protected override void OnStart()
    {
        rules.Tell("Start");
        BattleWarmUp.Run(); // after the start, which loads the mode's scripts
        AICfg.ReloadTerrain(BattleContext.TerrainName);
        if (BattleContext.IsOnlineMode) StartRoutine(RequestPilots());
    }

    protected override void OnDisabled()
    {
        if (LunoEnvManager.Exist) rules.Tell("OnDisable");
    }

    protected override void Release()
    {
        if (!LunoEnvManager.Exist) return;
        rules.Tell("OnDestroy");
        rules.Clear();
        LunoEnvManager.Inst.Env.Run("BattleManager = nil");
    }

    /// <summary>Asks the room for all pilot data as soon as the local player has a plane.</summary>
    static IEnumerator RequestPilots()
    {
        while (!BattleContext.Player.Exists())
        {
            yield return Wait.EndOfFrame;
            if (IsGameOver && !BattleContext.Player.Exists()) yield break;
        }

        PilotMgr.Inst.RequestSyncFullPilotData();
    }
}
