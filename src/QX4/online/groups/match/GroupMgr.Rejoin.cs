using System.Globalization;
using Nexo;
using Zarn.GameFramework;
using Zarn.QX4;

namespace Zarn;

// The memory of the last battle room, by which an unfinished battle can be rejoined after a restart.
public partial class GroupMgr
{
    /// <summary>A preference: the room's server, its name, when it expires, whose battle it is, and on which game server, with colons between.</summary>
    const string LastRoomKey = "LastNexoRoom";

    const int LastRoomFields = 5;

    /// <summary>A preference: the <see cref="Ticket"/> for that room, if it needs one.</summary>
    const string LastTicketKey = "LastNexoTicket";

    /// <summary>A preference: 1 if <see cref="IsWarBattle"/> was true for that room.</summary>
    const string LastWarKey = "LastNexoWar";

    /// <summary>True if the current battle was rejoined after a restart.</summary>
    public static bool IsRejoinBattle { get; set; }

    static string? RememberedTicket => Preferences.GetString(LastTicketKey) is { Length: > 0 } ticket ? ticket : null;

    /// <param name="expireAt">When the room expires, in seconds of the game server's clock. Without a time the room is not saved.</param>
    public static void SaveLastRoom(string server, string roomName, long expireAt)
    {
        if (expireAt < 1) return;
        Preferences.SetString(LastRoomKey, FormattableString.Invariant($"{server}:{roomName}:{expireAt}:{Identifys.UserIdMd5}:{GameConfig.ServerId}"));
        Preferences.SetString(LastTicketKey, Ticket ?? "");
        Preferences.SetInt(LastWarKey, Exist && Inst.IsWarBattle ? 1 : 0);
        Preferences.Save();
    }

    /// <summary>Forgets the battle room, so that the player isn't asked to rejoin.</summary>
    public static void ClearLastNexoRoom()
    {
        Preferences.DeleteKey(LastRoomKey);
        Preferences.DeleteKey(LastTicketKey);
        Preferences.DeleteKey(LastWarKey);
        Ticket = null;
        Preferences.Save();
        Log.Info(nameof(ClearLastNexoRoom));
    }

    /// <summary>Makes sure that nothing leads the player back to a battle that he has given up.</summary>
    internal static void ForgetBattle(string room)
    {
        ClearLastNexoRoom();
        if (GWGroupMgr.Exist) GWGroupMgr.Inst.LeaveBattle(room).Forget();
    }

    /// <summary>True if the player can rejoin a battle. Saved data that is too old, or belongs to another player or server, is deleted.</summary>
    public static bool HasUnfinishedBattle(out string? serverAddress, out string? roomName)
    {
        (serverAddress, roomName) = (null, null);
        var memory = Preferences.GetString(LastRoomKey);
        if (memory == "") return false;
        Log.Info($"LastRoom : [{memory}] ");

        // Only the address can contain colons itself.
        var fields = memory.Split(':');
        if (fields.Length > LastRoomFields) fields = [string.Join(':', fields[..^(LastRoomFields - 1)]), .. fields[^(LastRoomFields - 1)..]];
        if (fields.Length >= 3)
        {
            (serverAddress, roomName) = (fields[0], fields[1]);
            var expireAt = long.TryParse(fields[2], CultureInfo.InvariantCulture, out var time) ? time : 0;
            var isMine = fields.Length < 4 || fields[3] == Identifys.UserIdMd5;
            var isHere = fields.Length < LastRoomFields || fields[4] == GameConfig.ServerId;
            if (LunoEnvManager.Inst.Env.Get<long>("TimeManager.ServerTimestamp") < expireAt && isMine && isHere) return true;
        }

        ClearLastNexoRoom();
        return false;
    }

    /// <summary>Rejoins the saved battle. If that fails, it is forgotten.</summary>
    [PublicApi]
    public static async Task<bool> JoinUnfinishedBattle()
    {
        if (await ReturnToUnfinishedBattle()) return true;
        ClearLastNexoRoom();
        return false;
    }

    /// <summary>The same, but a battle whose server can't be reached is still remembered, so that the player can try again.</summary>
    public static async Task<bool> ReturnToUnfinishedBattle()
    {
        IsRejoinBattle = false;
        if (!HasUnfinishedBattle(out var server, out var room)) return false;
        if (Exist) Inst.IsWarBattle = Preferences.GetInt(LastWarKey) == 1;
        if (await RejoinRememberedRoom(server!, room!)) return true;
        if (RoomClient.IsConnected) ClearLastNexoRoom();
        RoomClient.Disconnect();
        return false;
    }

    /// <summary>
    /// Gives up the saved battle and forgets it. The server keeps the place of a player who was cut off, so it has to be told. Otherwise the plane would
    /// fly on without its pilot. If the battle is over, its result is passed on.
    /// </summary>
    public static void GiveUpUnfinishedBattle()
    {
        if (!HasUnfinishedBattle(out var server, out var room)) return;
        NexoPlugin.Inst.SetAuth(RememberedTicket);
        Leave().Forget();
        ForgetBattle(room!);

        async Task Leave() => Log.Info($"The place in room {room} {(await RoomClient.GiveUpPlace(server!, Port, room!, Hear) ? "is free" : "could not be given up")}.");

        static void Hear(byte code, object? content)
        {
            if (code == PlaneEventCode.GameOverAndPostResult) NexoPlugin.Inst.PostResult(content);
        }
    }

    static Task<bool> RejoinRememberedRoom(string server, string room)
    {
        Ticket = RememberedTicket;
        return RejoinRoom(server, room);
    }
}
