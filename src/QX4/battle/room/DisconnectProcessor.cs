using System.Collections;
using RoomProtocol;
using Zarn;
using Zarn.QX4;

namespace Nexo;

/// <summary>
/// Rejoins the battle's room after the connection was lost. The game is paused during a series of attempts. The player can request one more series;
/// after that, the battle is left. Among friends the attempts go on until the player leaves, unless the host has closed the game.
/// </summary>
public class DisconnectProcessor : SceneBehaviour
{
    const float SecondsToLeave = 2;

    /// <summary>Attempts among friends, 15 minutes of them. No battle lasts longer, and a room waits for its players no longer.</summary>
    const int MostAttempts = 450;

    // Real seconds after a rejoin between which the pilots' data is asked for.
    const float MinPilotDataWait = 1;
    const float MaxPilotDataWait = 3;

    /// <summary>Real seconds between two attempts.</summary>
    public static float ReconnectInterval = 2;

    /// <summary>Enables reconnecting. Scripts turn it off to ignore a lost connection.</summary>
    public bool CanReconnect = true;

    // Attempts in the first series, and after "Retry".
    int firstAttempts;
    int retryAttempts;

    double lastAttemptTime;
    bool isTrying; // an attempt follows each ReconnectInterval
    bool hasPaused;

    public bool ReconnectFailedAndOver { get; set; }

    public bool Reconnecting { get; set; }

    public int MaxReconnectCount { get; set; }

    /// <summary>Attempts since the connection was lost or the player pressed "Retry". Beyond <see cref="MaxReconnectCount"/> they are made in the background.</summary>
    public int ReconnectCount { get; set; }

    /// <summary>Leaves the battle and its room.</summary>
    public static void BackToLevel1()
    {
        GroupMgr.ClearLastNexoRoom();
        RoomClient.Disconnect();
        TimeEx.ResumeTime();
        LunoEnvManager.Inst.Env.Run("""
            if BGMController then BGMController:FadeOut() end
            require 'zarn.Utils'
            Utils:Logout(false)
            """);
    }

    public void Reset()
    {
        Reconnecting = false;
        MaxReconnectCount = firstAttempts;
        ReconnectCount = 0;
    }

    /// <summary>Starts a series of attempts, the first one in the next frame.</summary>
    public void StartRecoonect() => (lastAttemptTime, isTrying) = (double.NegativeInfinity, true);

    public void StopReconnect()
    {
        Reset();
        isTrying = false;
    }

    /// <summary>Makes one attempt. A failure isn't reported; the next attempt follows.</summary>
    public void Reconnect()
    {
        (lastAttemptTime, Reconnecting) = (Time.RealSinceStartup, true);
        if (ReconnectCount <= MaxReconnectCount) Log.Info("Begin Reconnecting");
        if (!GameRoomMgr.Inst.IsInBattle)
        {
            EndReconnect();
            Unsubscribe();
            return;
        }

        if (Scenes.Find(SceneHelper.LoadingScene) is { } loadingScene)
        {
            GameRoomMgr.Inst.LoadingScnenDisplyEnd = true;
            Scenes.Unload(loadingScene).Forget();
        }

        if (ReconnectCount == MostAttempts) GiveUp(WhyGone(isSeatTaken: false));
        else if (ReconnectCount < MaxReconnectCount || NexoHelper.IsMeeting) Rejoin();
        else EndSeries();
    }

    public IEnumerator LoadToLevel1()
    {
        Unsubscribe();
        yield return Yielders.GetWaitForSecondsRealtime(SecondsToLeave);
        BackToLevel1();
    }

    /// <summary>Requests all pilot data from the room, if the player has a plane.</summary>
    public IEnumerator RequestSyncFullPilotData()
    {
        var start = Time.RealSinceStartup;
        while (Time.RealSinceStartup - start < (BattleContext.Player.Exists() ? MinPilotDataWait : MaxPilotDataWait)) yield return Yielders.EndOfFrame;
        if (BattleContext.Player.Exists()) PilotMgr.Inst.RequestSyncFullPilotData();
    }

    protected override void OnCreated()
    {
        if (!GameRoomMgr.Inst.IsOnlineGame())
        {
            Enabled = false;
            Engine.Destroy(this);
            return;
        }

        var tuning = NexoParams.GetParams();
        (firstAttempts, retryAttempts) = (tuning.FirstReconnectTime, tuning.SecondReconnectTime);
        Reset();
        NexoPlugin.OnJoinedRoomEvent += OnJoinedRoomEvent;
        NexoPlugin.OnLeftRoomEvent += OnLeftRoomEvent;
        NexoPlugin.OnNexoJoinRoomFailedEvent += OnNexoJoinRoomFailedEvent;
        NexoPlugin.OnConnectionFailEvent += OnConnectionFailEvent;
    }

    protected override void OnStart() => StartRoutine(CatchLossWhileLoading());

    protected override void OnUpdate()
    {
        if (isTrying && Time.RealSinceStartup - lastAttemptTime > ReconnectInterval) Reconnect();
    }

    protected override void OnDestroyed()
    {
        Unsubscribe();
        Resume();
    }

    /// <summary>
    /// What to tell a player whose place among friends is gone. A battle without its room is over: the host has started the game again, or all have left.
    /// A free flight has no end, and takes in whoever chooses it again.
    /// </summary>
    static string WhyGone(bool isSeatTaken) =>
        BattleContext.GameMode == GameMode.NEXO_FREE_FLIGHT ? "FlightIsLost" : isSeatTaken ? "SeatIsTaken" : "BattleIsOver";

    static void MarkHud(bool isOutOfRoom)
    {
        if (BattleUIAgent.Exist) BattleUIAgent.Inst.UpdatePingColor(isOutOfRoom);
    }

    IEnumerator CatchLossWhileLoading()
    {
        while (!RoomClient.IsQueueRunning) yield return null;
        if (!RoomClient.IsConnected) OnLeftRoomEvent();
    }

    void OnLeftRoomEvent()
    {
        if (!CanReconnect || !GameRoomMgr.Inst.IsInBattle) return;
        hasPaused |= !TimeEx.IsPaused; // the player's own pause outlasts the reconnect
        TimeEx.PauseTime();
        MarkHud(isOutOfRoom: true);
        if (!Reconnecting) StartRecoonect();
    }

    void OnJoinedRoomEvent()
    {
        EndReconnect();
        if (!GameRoomMgr.Inst.IsInBattle) return;
        MarkHud(isOutOfRoom: false);
        StartRoutine(RequestSyncFullPilotData());
    }

    void OnNexoJoinRoomFailedEvent(object[] codeAndMessage)
    {
        if (!Reconnecting) return;
        switch (codeAndMessage[0])
        {
            case RoomError.StillActive when RoomClient.State == RoomClientState.ConnectedToMaster:
                RoomClient.Disconnect(); // the server still counts the old connection as alive, and the next attempt starts with a new one
                break;
            case RoomError.NoSuchRoom or RoomError.NotAMember when NexoHelper.IsMeeting:
                GiveUp(WhyGone(isSeatTaken: codeAndMessage[0] is RoomError.NotAMember));
                break;
        }
    }

    void OnConnectionFailEvent(DisconnectCause cause)
    {
        if (cause == DisconnectCause.ClosedByServer && NexoHelper.IsMeeting && isTrying) GiveUp("HostHasLeft");
    }

    void GiveUp(string reasonKey)
    {
        StopReconnect();
        PopPage_WifiBrokenProxy.Show(reasonKey, "Hangar", BackToLevel1);
    }

    void Rejoin()
    {
        if (++ReconnectCount <= MaxReconnectCount)
        {
            PopPage_WifiBrokenProxy.ShowReconnect(ReconnectCount, MaxReconnectCount);
            Log.Info($"Reconnecting ... {RoomClient.State}");
        }
        else if (ReconnectCount == MaxReconnectCount + 1)
        {
            PopPage_WifiBrokenProxy.ShowHostLost(Retry, BackToLevel1);
        }

        RoomClient.SetPlayerProperties(new() { ["CurrentScene"] = Scenes.Active.Name });
        if (RoomClient.State == RoomClientState.ConnectedToMaster) RoomClient.RejoinRoom(GameRoomMgr.Inst.RoomName);
        else RoomClient.ReconnectAndRejoin();
    }

    void EndSeries()
    {
        isTrying = false;
        if (MaxReconnectCount != retryAttempts)
        {
            PopPage_WifiBrokenProxy.Show("ReconnectFailed", "Retry", Retry);
            return;
        }

        ReconnectFailedAndOver = true;
        PopPage_WifiBrokenProxy.ShowReconnectFailed();
        StopReconnect();
        StartRoutine(LoadToLevel1());
    }

    void Retry()
    {
        (MaxReconnectCount, ReconnectCount) = (retryAttempts, 0);
        StartRecoonect();
    }

    void EndReconnect()
    {
        PopPage_WifiBrokenProxy.HideReconnect();
        StopReconnect();
        Resume();
    }

    void Resume()
    {
        if (hasPaused) TimeEx.ResumeTime();
        hasPaused = false;
    }

    void Unsubscribe()
    {
        isTrying = false;
        NexoPlugin.OnJoinedRoomEvent -= OnJoinedRoomEvent;
        NexoPlugin.OnLeftRoomEvent -= OnLeftRoomEvent;
        NexoPlugin.OnNexoJoinRoomFailedEvent -= OnNexoJoinRoomFailedEvent;
        NexoPlugin.OnConnectionFailEvent -= OnConnectionFailEvent;
    }

    [ResetState]
    static void ResetInterval() => ReconnectInterval = 2;
}
