using System.Text;
using Zarn;

namespace Nexo;

public static partial class NexoHelper
{
    static string? meetingBattle;

    /// <summary>The name under which this game meets others, from the command line; null to play alone.</summary>
    public static string? MeetingRoom { get; set; }

    /// <summary>The options with which friends start the game to join the meeting room, a line for each address. Null unless a player's game hosts it.</summary>
    public static string? HowToJoin { get; set; }

    /// <summary>True while the player is in a room. Scripts can't see the <see cref="RoomClient"/>.</summary>
    public static bool IsInRoom => RoomClient.IsInRoom;

    /// <summary>True if friends were fighting when the player came, and he could not join them: he has founded the next battle.</summary>
    public static bool OthersFight => RoomClient.Room is { OthersFight: true, WasCreated: true };

    /// <summary>True if the player has joined a battle that friends were fighting.</summary>
    public static bool JoinsOthers => RoomClient.Room is { OthersFight: true, WasCreated: false };

    /// <summary>True if friends have met for the present battle, without accounts.</summary>
    internal static bool IsMeeting => meetingBattle != null && GameRoomMgr.Inst.RoomName == meetingBattle;

    /// <summary>True if the room is on the <see cref="LocalRoomServer"/>. The player is then alone in it, and a pause stops the battle.</summary>
    public static bool IsLocalRoom => RoomClient.IsInRoom && LocalRoomServer.Exist && RoomClient.ServerAddress == LocalRoomServer.Inst.EndPoint;

    /// <summary>Enters a battle room without matchmaking. The room then starts the battle with an event.</summary>
    /// <param name="meeting">Players who give the same name meet on the server from the settings. Null, or a missing server, means a local room.</param>
    /// <param name="roomData">The match as JSON; see docs/rooms.md. The first player's counts.</param>
    /// <param name="actor">This player's name and planes as JSON. Null takes the server's stock plane.</param>
    public static async Task<bool> EnterRoom(string? meeting, string roomData, string? actor = null)
    {
        GameRoomMgr.Inst.Reset(); // first, or leaving the old room would start a reconnect
        RoomClient.Disconnect();
        GameRoomMgr.Inst.NeedReloadTerrainScene = true;
        GroupMgr.IsRejoinBattle = false;

        // The id is new for each run, so two games on one machine are two players.
        if (string.IsNullOrEmpty(Identifys.UserId)) Identifys.SetUserToken(Identifys.UserToken, $"guest-{Guid.NewGuid():N}");
        NexoPlugin.Inst.SetAuth();
        RoomClient.SetPlayerProperties(new() { ["CurrentScene"] = Scenes.Active.Name, ["Actor"] = actor });

        var tuning = NexoParams.GetParams();
        var (address, port) = meeting != null && NexoServerCfg.GetServerAddress() is { Length: > 0 } remote
            ? (remote, tuning.Port)
            : (LocalRoomServer.Address, LocalRoomServer.Inst.Port);
        var options = new RoomOptions
        {
            IsVisible = meeting != null,
            PlayerTtl = -1,
            Plugins = [tuning.PluginName],
            Properties = { ["RoomData"] = Encoding.UTF8.GetBytes(roomData) },
        };

        // Friends meet in a lobby, and each battle has a room of its own. So nobody has to wait until the last battle's room is free.
        var (room, lobby) = meeting == null ? (Guid.NewGuid().ToString(), null) : ((string?)null, new TypedLobby(meeting));
        var isThere = await NexoClient.ConnectToNexoAndJoinOrCreateRoomAsync(address, port, room, options, lobby);
        meetingBattle = meeting == null ? null : RoomClient.Room?.Name;
        return isThere;
    }

    /// <summary>Enters the <see cref="MeetingRoom"/> or a local room, and waits for its battle to start.</summary>
    /// <param name="onFailure">Called when the room refuses the player, or is lost before the battle begins to load. It gets a sentence that says why.</param>
    public static void EnterBattle(string roomData, string actor, Action<string> onFailure)
    {
        Enter().Forget();

        async Task Enter()
        {
            using var trouble = new RoomTrouble();
            if (!await EnterRoom(MeetingRoom, roomData, actor) || !await AwaitBattle()) onFailure(trouble.Text);
        }
    }

    /// <summary>Waits until the room that the player has entered lets him load its battle.</summary>
    /// <returns>False if the battle is over, and the room then left, or if the room was left or lost.</returns>
    public static async Task<bool> AwaitBattle()
    {
        await Frames.Until(() => GameRoomMgr.Inst.GameStarted || GameRoomMgr.Inst.GameClosed || !RoomClient.IsInRoom);
        if (GameRoomMgr.Inst.GameClosed) LeaveRoom();
        return GameRoomMgr.Inst.IsInBattle;
    }

    /// <summary>Leaves the room for good, and disconnects.</summary>
    public static void LeaveRoom()
    {
        RoomClient.LeaveRoom();
        RoomClient.Disconnect();
    }

    /// <summary>Converts a plane and its weapons to the JSON that the room server reads.</summary>
    public static string DescribePlane(AttrPack values) => Json.From(values, omitDefaults: true);

    [ResetState]
    static void Reset() => MeetingRoom = HowToJoin = meetingBattle = null;
}
