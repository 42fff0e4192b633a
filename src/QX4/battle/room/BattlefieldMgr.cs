using Zarn;

namespace Nexo;

/// <summary>The battle scene: there is one while a battle runs. It brings the landscape and keeps the battle's time.</summary>
public partial class BattlefieldMgr : MonoSingleton<BattlefieldMgr>
{
    static readonly ScriptTable battlefield = new("LuaBattlefieldMgr");

    double _timeResetTime;
    bool _isTimeInit;

    public static bool IsGameOver => GameRoomMgr.Exist && GameRoomMgr.Inst.GameClosed;

    /// <summary>Milliseconds, as the room last told.</summary>
    public int GameTimeFromServer { get; set; }

    public bool InOvertime { get; set; }

    /// <summary>Milliseconds that the battle lasted.</summary>
    public int GamePlayTime { get; set; }

    /// <summary>Milliseconds of the battle, in whole seconds. 0 until the room has told the time.</summary>
    public int GameTime
    {
        get => _isTimeInit ? GameTimeFromServer + (int)SecondsSinceReset * 1000 : 0;
        set => (GameTimeFromServer, _timeResetTime, _isTimeInit) = (value, Time.RealSinceStartup, true);
    }

    /// <summary>Milliseconds. Offline they count from the program's start.</summary>
    public int LogicGameTime =>
        BattleContext.IsOfflineMode ? (int)(Time.RealSinceStartup * 1000)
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

    double SecondsSinceReset => Time.RealSinceStartup - _timeResetTime;

    public void CloseBattlefield() => GamePlayTime = GameTime;

    /// <summary>Whether a unit is marked on the screen at that distance.</summary>
    public bool LuaIsTargetRectVisible(UnitManager unit, float dis) => battlefield.Ask<UnitManager, float, bool>("IsTargetRectVisible", unit, dis);

    protected override void Construct()
    {
        _timeResetTime = Time.RealSinceStartup;
        BattleMiscProxy.Reset();
        if (GameRoomMgr.Exist) Begin().Forget();
    }

    protected override void Release()
    {
        if (LunoEnvManager.Exist && battlefield.Table != null) battlefield.Tell("OnDestroy");
    }

    static async Task Begin()
    {
        var terrain = TerrainCfgData.GetLoadTerrainName(GameRoomMgr.Inst.TerrainName).ToString();
        if (Scenes.Find(terrain) == null) await Loader.LoadSceneAsync(terrain, SceneMode.Additive);
        LunoEnvManager.Inst.Env.Run("""
            require 'GameController.BattlefieldMgr'
            LuaBattlefieldMgr = _BattlefieldMgr:new()
            LuaBattlefieldMgr:Init()
            """);
    }
}
