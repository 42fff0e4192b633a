using Nexo;
using Zarn.QX4;

namespace Zarn;

/// <summary>The current battle, or the last one. This part has its mode and map; the other parts have its units and weapons.</summary>
public static partial class BattleContext
{
    public static GameMode GameMode { get; set; }

    /// <summary>The strength level of the players in the room.</summary>
    public static int RoomLevel { get; set; }

    /// <summary>The stage, as sent by the room.</summary>
    public static int Stage { get; set; }

    /// <summary>The index of the solo mission.</summary>
    public static int MissionIndex { get; set; }

    public static TerrainName TerrainName { get; set; }

    public static TerrainConfigItem TerrainConfig { get; set; } = new();

    /// <summary>The box in which AI planes stay. Scripts ask for it in each frame; the whole row would be boxed every time.</summary>
    public static TerrainBoundaryItem NpcLimit => TerrainConfig.NpcLimit;

    public static int LevelRaceType { get; set; }

    // Stages of the two campaign modes.
    public static int EscortAirbusStage { get; private set; }
    public static int AirInterceptStage { get; private set; }

    // How often each side of a duel was shot down.
    public static int Duel_NpcKilledTimes { get; private set; }
    public static int Duel_PlayerKilledTimes { get; private set; }

    public static int CurrentWave { get; private set; }
    public static int MaxWave { get; private set; }

    /// <summary>The player's camp; always Blue in offline battles.</summary>
    public static Camp PlayerCamp => IsOnlineMode ? GameRoomMgr.Inst.MyCamp : Camp.Blue;

    public static bool IsOnlineMode => GameModeHelper.IsOnlineMode(GameMode);

    public static bool IsOfflineMode => !IsOnlineMode;

    [PublicApi] public static bool IsPvpMode => GameModeHelper.IsPVPMode(GameMode);

    [PublicApi] public static bool IsTimeLimitMode => GameModeHelper.IsTimeLimitMode(GameMode);

    /// <summary>True in online battles, which go on while a player pauses.</summary>
    [PublicApi] public static bool IgnorePauseMode => IsOnlineMode;

    public static bool HasBattleFlag => GameMode is GameMode.Demo_AI_CFB or GameMode.NEXO_ACT_CFB;

    public static bool IsMeleeMode => GameModeHelper.IsMeleeMode(GameMode);

    public static bool IsVideoClipMode => GameMode == GameMode.VideoClip;

    /// <summary>True if this client simulates the units that no player controls.</summary>
    public static bool IsMasterClient => IsOfflineMode || RoomClient.IsMasterClient;

    public static bool InBattle => BattlefieldMgr.Exist;

    /// <summary>True from entering a battle's room until leaving it, so also while the battle loads.</summary>
    public static bool HasBattle => InBattle || RoomClient.IsInRoom;

    [PublicApi]
    public static void OnRefreshScore_Duel(int enemyKilledTimes, int killedTimes) =>
        (Duel_NpcKilledTimes, Duel_PlayerKilledTimes) = (enemyKilledTimes, killedTimes);

    public static void OnUpdateWave(int currentWave, int maxWave) => (CurrentWave, MaxWave) = (currentWave, maxWave);

    public static void OnEscortAirbusStageChanged(int stage) => EscortAirbusStage = stage;

    public static void OnAirInterceptStageChanged(int stage) => AirInterceptStage = stage;

    public static bool IsPlayerTeamate(Camp camp) => CampHelper.IsTeammate(PlayerCamp, camp);

    /// <summary>True if two camps are enemies. In a melee everybody is, and a unit without a camp always is.</summary>
    /// <param name="gameMode">Not used: the mode of the running battle decides.</param>
    public static bool IsEnemyCamp(Camp campA, Camp campB, GameMode gameMode) => IsMeleeMode || !CampHelper.IsTeammate(campA, campB);

    public static bool IsEnemyCampCur(Camp campA, Camp campB) => IsEnemyCamp(campA, campB, GameMode);

    public static bool IsFriendCamp(Camp campA, Camp campB) => !IsEnemyCamp(campA, campB, GameMode);

    /// <summary>Turns off the AI of all planes at the end of a battle.</summary>
    public static void ClearOnGameOver()
    {
        foreach (var entity in AiPlaneEntityList.ToArray())
            if (entity.Control.Exists())
                entity.Control.ClearEntity();
    }

    /// <summary>Clears the battle's objects. Mode, map and scores stay until the next battle sets them.</summary>
    public static void ClearWhenLeaveBattlefield()
    {
        ClearObjects();
        BattleFlagMgr.Clear();
    }

    static void ClearObjects()
    {
        Player = null;
        GlobalTarget = null;
        PrimeUnit = null;
        DroneCarrier = null;
        SpaceElevator = null;
        unitsList.Clear();
        unitsDic.Clear();
        displayUnits.Clear();
        missileList.Clear();
        AiPlaneEntityList.Clear();
        PlayerHistoryPlaneList.Clear();
    }

    [ResetState]
    static void Reset()
    {
        ClearObjects();
        GameMode = default;
        TerrainName = default;
        TerrainConfig = new TerrainConfigItem();
        PlayerUnitManager = null;
        RoomLevel = Stage = MissionIndex = LevelRaceType = EscortAirbusStage = AirInterceptStage = CurrentPlaneId = 0;
        Duel_NpcKilledTimes = Duel_PlayerKilledTimes = CurrentWave = MaxWave = 0;
    }
}
