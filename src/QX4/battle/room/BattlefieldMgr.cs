using Zarn;
using Zarn.QX4;

namespace Nexo;

/// <summary>The battle scene: there is one while a battle runs. It brings the landscape and keeps the battle's time.</summary>
public partial class BattlefieldMgr : MonoSingleton<BattlefieldMgr>
{
    readonly ScriptTable _luaBattlefieldMgr = new(nameof(LuaBattlefieldMgr));
    bool hasScript;
    double _timeResetTime;
    bool _isTimeInit;

    public static bool IsGameOver => GameRoomMgr.Exist && GameRoomMgr.Inst.GameClosed;

    /// <summary>Milliseconds, as the room last told.</summary>
    public int GameTimeFromServer { get; set; }

    public bool InOvertime { get; set; }

    /// <summary>By <see cref="CloudMsgKey"/>; set only while the scripts are told of it.</summary>
    public Dictionary<byte, int>? DicForLua { get; set; }

    /// <summary>Milliseconds that the battle lasted.</summary>
    public int GamePlayTime { get; set; }

    /// <summary>Milliseconds of the battle, in whole seconds. 0 until the room has told the time.</summary>
    public int GameTime
    {
        get => _isTimeInit ? GameTimeFromServer + (int)SecondsSinceReset * 1000 : 0;
        set => (GameTimeFromServer, _timeResetTime, _isTimeInit) = (value, Time.RealSinceStartup, true);
    }

    /// <summary>Milliseconds. Offline they are game time since the program's start, so a pause stops skills and injuries.</summary>
    public int LogicGameTime =>
        BattleContext.IsOfflineMode ? (int)(Time.Now * 1000.0)
        : _isTimeInit ? GameTimeFromServer + (int)(SecondsSinceReset * 1000)
        : 0;

    /// <summary>Milliseconds; -1 without a limit.</summary>
    public int LeftTime
    {
        get
        {
            var room = GameRoomMgr.Inst;
            return room.MaxGameTime < 1 ? -1 : Math.Max(0, room.MaxGameTime + (InOvertime ? room.OvertimeTime : 0) - GameTime);
        }
    }

    /// <summary>The scripts' side of it; none until the landscape is there.</summary>
    public LuaTable? LuaBattlefieldMgr => hasScript ? _luaBattlefieldMgr.Table : null;

    double SecondsSinceReset => Time.RealSinceStartup - _timeResetTime;

    public void CloseBattlefield() => GamePlayTime = GameTime;

    /// <summary>Whether a unit is marked on the screen at that distance.</summary>
    public bool LuaIsTargetRectVisible(UnitManager unit, float dis) =>
        hasScript && _luaBattlefieldMgr.Ask<UnitManager, float, bool>("IsTargetRectVisible", unit, dis);

    /// <summary>Takes the room's scores and overtime, and lets the scripts read them from <see cref="DicForLua"/>.</summary>
    public void UpdateBattlefieldInfo(Dictionary<byte, int> info)
    {
        (DicForLua, InOvertime) = (info, info.GetValueOrDefault(CloudMsgKey.IsInOvertime) == 1);
        try
        {
            if (hasScript) _luaBattlefieldMgr.Tell("UpdateBattlefieldInfoByCS");
        }
        finally
        {
            DicForLua = null;
        }
    }

    protected override void Construct()
    {
        _timeResetTime = Time.RealSinceStartup;
        BattleMiscProxy.Reset();
        if (GameRoomMgr.Exist) Begin().Forget();
    }

    protected override void Release()
    {
        if (LunoEnvManager.Exist && hasScript) _luaBattlefieldMgr.Tell("OnDestroy");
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
