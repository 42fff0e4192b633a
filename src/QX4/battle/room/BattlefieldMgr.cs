using Zarn;
using Zarn.QX4;

namespace Nexo;

/// <summary>The battle scene, which exists while a battle runs. It loads the landscape and keeps the battle's time.</summary>
public partial class BattlefieldMgr : MonoSingleton<BattlefieldMgr>
{
    readonly ScriptTable luaBattlefieldMgr = new(nameof(LuaBattlefieldMgr));
    bool hasScript;
    double timeResetTime;
    bool isTimeInit;
    bool followsGame; // the room is inside the game, so a pause stops it, and so does a machine that sleeps

    public static bool IsGameOver => GameRoomMgr.Exist && GameRoomMgr.Inst.GameClosed;

    /// <summary>The battle's time in milliseconds, as last sent by the room.</summary>
    public int GameTimeFromServer { get; set; }

    public bool InOvertime { get; set; }

    /// <summary>Battle information by <see cref="CloudMsgKey"/>. Only set while the scripts are notified.</summary>
    public Dictionary<byte, int>? DicForLua { get; set; }

    /// <summary>Duration of the battle in milliseconds.</summary>
    public int GamePlayTime { get; set; }

    /// <summary>The battle's time in milliseconds, rounded to seconds; 0 until the room has sent it.</summary>
    public int GameTime
    {
        get => isTimeInit ? GameTimeFromServer + (int)SecondsSinceReset * 1000 : 0;
        set
        {
            followsGame = NexoHelper.IsLocalRoom;
            GameTimeFromServer = value;
            timeResetTime = Clock;
            isTimeInit = true;
        }
    }

    /// <summary>Time in milliseconds for skills and injuries. Offline it is game time since the program's start, so a pause stops it.</summary>
    public int LogicGameTime =>
        BattleContext.IsOfflineMode ? (int)(Time.Now * 1000.0)
        : isTimeInit ? GameTimeFromServer + (int)(SecondsSinceReset * 1000)
        : 0;

    /// <summary>Remaining time in milliseconds; -1 without a limit.</summary>
    public int LeftTime
    {
        get
        {
            var room = GameRoomMgr.Inst;
            return room.MaxGameTime < 1 ? -1 : Math.Max(0, room.MaxGameTime + (InOvertime ? room.OvertimeTime : 0) - GameTime);
        }
    }

    /// <summary>The Lua object of the battlefield; null until the landscape is loaded.</summary>
    public LuaTable? LuaBattlefieldMgr => hasScript ? luaBattlefieldMgr.Table : null;

    double Clock => followsGame ? Time.Now : Time.RealSinceStartup;

    double SecondsSinceReset => Clock - timeResetTime;

    public void CloseBattlefield() => GamePlayTime = GameTime;

    /// <summary>True if the HUD marks a unit at that distance.</summary>
    public bool LuaIsTargetRectVisible(UnitManager unit, float dis) =>
        hasScript && luaBattlefieldMgr.Ask<UnitManager, float, bool>("IsTargetRectVisible", unit, dis);

    /// <summary>Stores scores and overtime from the room, and lets the scripts read them through <see cref="DicForLua"/>.</summary>
    public void UpdateBattlefieldInfo(Dictionary<byte, int> info)
    {
        (DicForLua, InOvertime) = (info, info.GetValueOrDefault(CloudMsgKey.IsInOvertime) == 1);
        try
        {
            if (hasScript) luaBattlefieldMgr.Tell("UpdateBattlefieldInfoByCS");
        }
        finally
        {
            DicForLua = null;
        }
    }

    protected override void Construct()
    {
        timeResetTime = Clock;
        BattleMiscProxy.Reset();
        if (GameRoomMgr.Exist) Begin().Forget();
    }

    protected override void Release()
    {
        if (LunoEnvManager.Exist && hasScript) luaBattlefieldMgr.Tell("OnDestroy");
    }

    protected override void OnUpdate() => BattleContext.RefreshUnitMissileTraceStatus();

    async Task Begin()
    {
        var terrain = TerrainCfgData.GetLoadTerrainName(GameRoomMgr.Inst.TerrainName).ToString();
        if (Scenes.Find(terrain) == null) await Loader.LoadSceneAsync(terrain, SceneMode.Additive);
        if (!this.Exists()) return; // the battle was left meanwhile
        LunoEnvManager.Inst.Env.Run("""
            require 'GameController.BattlefieldMgr'
            LuaBattlefieldMgr = _BattlefieldMgr:new()
            LuaBattlefieldMgr:Init()
            """);
        hasScript = true;
    }
}
