using System.Text;
using Nexo;
using RoomProtocol;
using Zarn.GameFramework;
using Zarn.QX4;

namespace Zarn;

// The way from a match group into the battle's room.
public partial class GroupMgr
{
    const int EmptyRoomTtlMs = 20_000;
    const int TradeBattleCountdown = 5; // seconds
    const int StillActiveSeconds = 10; // the server notices a dead line after 5

    static int? port;

    /// <summary>The port of the room servers to which groups are sent, from the setting "server.roomPort".</summary>
    public static int Port { get => port ?? Settings.Int("server.roomPort", 5055); set => port = value; }

    /// <summary>True if the last battle room did not let the player in because its battle had begun without him.</summary>
    public static bool HasMissedBattle { get; private set; }

    /// <summary>Proves to the room server who the player is. The realtime server hands it out for each match; null for a match without.</summary>
    internal static string? Ticket { get; set; }

    /// <param name="roomData">The description of the match, which the realtime server wrote for the room server.</param>
    /// <returns>Whether the room was entered.</returns>
    public static Task<bool> JoinOrCreateRoom(string server, string roomName, string roomData, bool encrypt = true)
    {
        var options = new RoomOptions
        {
            IsVisible = false,
            PlayerTtl = -1,
            EmptyRoomTtl = EmptyRoomTtlMs,
            Plugins = [NexoParams.GetParams().PluginName],
            Properties =
            {
                ["RoomData"] = Encoding.UTF8.GetBytes(roomData),
                ["Encrypt"] = encrypt ? 1 : 0,
                ["ServerRegion"] = $"{GameConfig.ServerRegion}",
            },
        };
        options.LobbyProperties = [.. options.Properties.Keys];
        IsRejoinBattle = false;
        return AskToEnter(() => NexoClient.ConnectToNexoAndJoinOrCreateRoomAsync(server, Port, roomName, options, lobby: null));
    }

    /// <summary>Takes the player back into a room, or lets them join it anew.</summary>
    internal static Task<bool> RejoinRoom(string server, string roomName)
    {
        var entering = AskToRejoin(server, roomName);
        if (Exist) Inst.FollowInto(roomName, entering).Forget();
        return entering;
    }

    static async Task<bool> AskToRejoin(string server, string roomName) =>
        IsRejoinBattle = await AskToEnter(() => NexoClient.ConnectToNexoAndRejoinRoomAsync(server, Port, roomName, rejoinOnly: false));

    /// <summary>
    /// Asks a server to let the player into a room. After a quick restart, or when the game stood still, the server still counts the old connection as
    /// alive; it is then asked again for a while.
    /// </summary>
    static async Task<bool> AskToEnter(Func<Task<bool>> ask)
    {
        GoOnline();
        HasMissedBattle = false;
        var session = Identifys.UserToken;
        object? refusal = null;
        void OnRefused(object[] codeAndMessage) => refusal = codeAndMessage[0];
        NexoPlugin.OnNexoJoinRoomFailedEvent += OnRefused;
        try
        {
            for (var latest = Time.RealSinceStartup + StillActiveSeconds; session == Identifys.UserToken; refusal = null)
            {
                if (await ask()) return true;
                await Frames.Next(); // the reason may come after the refusal
                HasMissedBattle = refusal is RoomError.RoomClosed;
                if (refusal is not RoomError.StillActive || Time.RealSinceStartup > latest) return false;
                await Frames.Delay(1, Clock.Real);
            }

            return false; // the player has signed out
        }
        finally
        {
            NexoPlugin.OnNexoJoinRoomFailedEvent -= OnRefused;
        }
    }

    /// <summary>Makes sure that the room client uses the server. After a solo battle it would otherwise create the room on this machine.</summary>
    static void GoOnline()
    {
        NexoHelper.LeaveOfflineMode();
        if (Ticket != null) RoomClient.Disconnect(); // the server looks at the ticket only when a client connects
        NexoPlugin.Inst.SetAuth(Ticket);
        RoomClient.SetPlayerProperties(new() { ["CurrentScene"] = Scenes.Active.Name });
    }
}
