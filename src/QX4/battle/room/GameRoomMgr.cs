using System.Collections;
using Zarn;
using Zarn.QX4;

namespace Nexo;

/// <summary>A room battle from loading to its end.</summary>
public partial class GameRoomMgr : MonoSingletonAC<GameRoomMgr>
{
    const string BattleScene = "Level4";
    const float LoadingPageSeconds = 30; // the longest that it may hold up a battle

    Dictionary<byte, object?> gameProperties = [];

    public GameMode GameMode;
    public TerrainName TerrainName;
    public string RoomName = "";
    public int RoomLevel;

    /// <summary>The battle's weather; 0 for fine weather.</summary>
    public int WeatherId;

    // Of a battle for a city.
    public int CityId;
    public int BattleStage;

    // Milliseconds; 0 for no limit.
    public int MaxGameTime;
    public int OvertimeTime;

    // For scripts.
    public int MaxPlayers;
    public int GameCount;

    public bool GameStarted;
    public bool GameClosed;

    /// <summary>Scripts set it to false to delay loading.</summary>
    public bool CanLoadBattlefield = true;

    /// <summary>Scripts set it to false to keep the loading page open.</summary>
    public bool LoadingScnenDisplyEnd = true;

    public bool LoadingSceneUnloaded;

    /// <summary>The room's properties for this battle, by <see cref="CloudMsgKey"/>.</summary>
    public Dictionary<byte, object?> GameProperties => gameProperties;

    /// <summary>True once the battle is loaded and the loading page is closed.</summary>
    public bool FinishLoadBattlefield { get; set; }

    /// <summary>Reloads the landscape for the next battle. Otherwise the existing one is used.</summary>
    public bool NeedReloadTerrainScene { get; set; }

    /// <summary>The local player's camp.</summary>
    public Camp MyCamp { get; set; }

    public bool IsInBattle => GameStarted && !GameClosed;

    string TerrainScene => TerrainCfgData.GetLoadTerrainName(TerrainName).ToString();

    public bool IsOnlineGame() => GameModeHelper.IsOnlineMode(GameMode);

    /// <summary>Loads a battle. Run this routine on an object that survives the scene change.</summary>
    public IEnumerator StartLoadBattlefield(Dictionary<byte, object?> payload)
    {
        RoomName = RoomClient.Room?.Name ?? RoomName;
        gameProperties = payload.SafeGet<Dictionary<byte, object?>>(CloudMsgKey.GroupProperties) ?? [];
        ReadActors(payload.SafeGet<Dictionary<byte, object?>[]>(CloudMsgKey.ActorProperties));
        TerrainName = gameProperties.GetEnum(CloudMsgKey.Terrain, TerrainName.HD);
        GameMode = gameProperties.GetEnum(CloudMsgKey.GameMode, GameMode.SURVIVAL);
        WeatherId = gameProperties.GetInt(CloudMsgKey.WeatherId);
        RoomLevel = gameProperties.GetInt(CloudMsgKey.RoomLevel);
        MaxGameTime = gameProperties.GetInt(CloudMsgKey.GameTime) * 1000;
        OvertimeTime = gameProperties.GetInt(CloudMsgKey.OvertimeTime) * 1000;
        FinishLoadBattlefield = false;
        ExtractMiscRoomProperties(gameProperties);
        StartGame();
        while (!CanLoadBattlefield) yield return null;

        (FinishLoadBattlefield, PlayerLoadingStates) = (false, null);
        if (Scenes.Find(TerrainScene) != null && !NeedReloadTerrainScene)
        {
            FinishLoadBattlefield = true;
            TellSceneIsReady();
            if (LoadingSceneUnloaded) NexoClient.RaiseEvent(PlaneEventCode.LoadingSceneUnloaded, null);
            yield break;
        }

        NeedReloadTerrainScene = LoadingSceneUnloaded = false;
        RoomClient.IsQueueRunning = false;
        Landscape.Preload($"scene_{TerrainScene}"); // while the scenes before it load
        ProfileAdapter.SetLevel3NextLevel(BattleScene);
        Loader.LoadSceneAsync(SceneHelper.LoadingScene).Forget();
    }

    public void ExtractMiscRoomProperties(Dictionary<byte, object?> gameProperties)
    {
        if (gameProperties.GetEnum(CloudMsgKey.GameMode, GameMode.SURVIVAL) != GameMode.Territory_City) return;
        (CityId, BattleStage) = (gameProperties.GetInt(CloudMsgKey.TerritoryId), gameProperties.GetInt(CloudMsgKey.Stage));
    }

    public void StartGame()
    {
        (GameStarted, GameClosed) = (true, false);
        BattleContext.GameMode = GameMode;
        BattleContext.RoomLevel = RoomLevel;
        BattleContext.TerrainName = TerrainName;
        BattleContext.Stage = BattleStage;
        BattleContext.TerrainConfig = CfgDataCollection.GetTerrainCfgData().GetConfig(TerrainName);
    }

    /// <summary>Ends the battle without the room, for scripts.</summary>
    public void ManualClose() => GameClosed = true;

    /// <summary>Called when all units have joined.</summary>
    public void OnJoinedBattlefield()
    {
        if (Scenes.Find(SceneHelper.LoadingScene) != null) StartRoutine(UnloadLoadingScene());
    }

    public IEnumerator UnloadLoadingScene()
    {
        Log.Info(nameof(UnloadLoadingScene));
        if (Scenes.Find(SceneHelper.LoadingScene) is not { } loadingScene) yield break;
        var latest = Time.RealSinceStartup + LoadingPageSeconds;
        while (!LoadingScnenDisplyEnd)
        {
            if (Time.RealSinceStartup > latest)
            {
                Log.Error($"准备卸载 Level3 前, 等待战场玩家载入进度界面超时:{LoadingPageSeconds}秒, 开始强制卸 Level3 载场景");
                LoadingScnenDisplyEnd = true;
            }

            yield return null;
        }

        Rehearsal.AskFor();
        yield return Yielders.EndOfFrame;
        yield return Scenes.Unload(loadingScene);
    }

    /// <summary>Resets the state for another room.</summary>
    public void Reset()
    {
        Rematch();
        playerEnterGameBriefInfoDic.Clear();
        CanLoadBattlefield = true;
        RoomName = "";
        NeedReloadTerrainScene = false;
        FinishLoadBattlefield = false;
    }

    /// <summary>Resets the state for another battle in the same room, which reloads its landscape.</summary>
    public void Rematch()
    {
        StopRoutines();
        GameStarted = false;
        GameClosed = false;
        NeedReloadTerrainScene = true;
        UnitActorNrMgr.Reset();
        if (CachedEventMgr.Exist) CachedEventMgr.Inst.Clear();
    }

    protected override void Construct()
    {
        Engine.Keep(WorldObject);
        WorldObject.Name = nameof(GameRoomMgr);
        Reset();
        Scenes.Loaded += OnSceneLoaded;
        Scenes.Unloaded += OnSceneUnloaded;
    }

    protected override void Release()
    {
        Scenes.Loaded -= OnSceneLoaded;
        Scenes.Unloaded -= OnSceneUnloaded;
    }

    static void TellSceneIsReady()
    {
        RoomClient.IsQueueRunning = true;
        NexoClient.RaiseEvent(PlaneEventCode.ChangeSceneState, true);
    }

    void OnSceneLoaded(Scene scene, SceneMode mode)
    {
        if (mode == SceneMode.Additive) Scenes.Active = scene;
        if (scene.Name == TerrainScene) TellSceneIsReady();
    }

    void OnSceneUnloaded(Scene scene)
    {
        if (BattlefieldMgr.Exist && scene.Name == SceneHelper.LoadingScene) StartRoutine(FinishLoading());
    }

    IEnumerator FinishLoading()
    {
        // The battle's own was dropped when it was loaded, because the loading scene still had one.
        if (Level4.Exist && !ScreenHelper.Exist) Level4.Inst.UIParent.Parent!.WorldObject.AddComponent<ScreenHelper>();
        LoadingSceneUnloaded = true;
        NexoClient.RaiseEvent(PlaneEventCode.LoadingSceneUnloaded, (byte)1);
        Assets.UnloadUnused(); // what the battle has loaded stays: the next plane is made of it
        FinishLoadBattlefield = true;
        yield break;
    }
}
