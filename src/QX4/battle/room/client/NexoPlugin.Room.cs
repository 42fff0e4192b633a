using Zarn;
using Zarn.QX4;
using Table = System.Collections.Generic.Dictionary<byte, object?>;

namespace Nexo;

// The handlers of the events about the room and the battle as a whole. One whose manager does not exist does nothing.
public sealed partial class NexoPlugin
{
    const int DebugSetTimes = 1;
    const int MaxMessageAge = 60; // seconds

    /// <exception cref="InvalidDataException">A server names a mode whose rules are the client's.</exception>
    public void StartLoadBattlefield(Table payload)
    {
        var mode = payload.SafeGet<Table>(CloudMsgKey.GroupProperties)?.GetEnum<GameMode, byte>(CloudMsgKey.GameMode) ?? default;
        if (!RoomClient.IsOffline && !GameModeHelper.IsOnlineMode(mode)) throw new InvalidDataException($"Mode {mode} is not played in a room.");
        StartRoutine(GameRoomMgr.Inst.StartLoadBattlefield(payload));
    }

    public void UpdateLoadingState(Dictionary<string, bool>? states) => GameRoomMgr.Inst.UpdateLoadingState(states);

    public void UpdateActorProperties(Table properties) => GameRoomMgr.Inst.UpdateActorProperty(properties);

    public void PlayerJoinBattlefiled(Table payload) => Battlefield.OrNull()?.PlayerJoinBattlefiled(payload);

    public void PlayerLeaveBattlefiled(Table payload) => Battlefield.OrNull()?.PlayerLeaveBattlefiled(payload);

    public void UpdateBattlefieldInfo(Dictionary<byte, int> info) => Battlefield.OrNull()?.UpdateBattlefieldInfo(info);

    /// <summary>Synchronises the battle's time. The message's age is added in seconds although the time is in milliseconds.</summary>
    public void SyncTime(Table payload)
    {
        if (!BattlefieldMgr.Exist) return;
        var sentAt = payload.GetLong(CloudMsgKey.ServerTimestamp);
        var age = sentAt > 0 && TimeManager.Exist ? TimeManager.Inst.ServerTimestamp - sentAt : 0;
        if (Math.Abs(age) > MaxMessageAge) age = 0; // two machines that no game server keeps in time, and whose clocks may be hours apart
        BattlefieldMgr.Inst.GameTime = (int)(age + payload.GetInt(CloudMsgKey.GameTime));
    }

    public void EventResponse(Table payload)
    {
        var (code, index) = ((byte)payload[CloudMsgKey.EventCode]!, (int)payload[CloudMsgKey.UniqueIndex]!);
        if (CachedEventMgr.Exist) CachedEventMgr.Inst.Remove(code, index);
    }

    public void SendCommand(Table payload) =>
        WingmanOrders.Hear(payload.GetInt(CloudMsgKey.HashCode), payload.GetInt(CloudMsgKey.CommandId), payload.SafeGet<int[]>(CloudMsgKey.TargetHashCode) ?? []);

    /// <summary>Shows a text in the battle, or on the way there.</summary>
    /// <param name="text">
    /// Shown as it is, unless its first line is a key of the language tables: the server does not know the player's language. The other lines are then names
    /// of players for the text's placeholders.
    /// </param>
    public void BroadcastInfo(string text)
    {
        var lines = text.Split('\n');
        var names = lines.Skip(1).Select(ChatMsgConvert.EscapeName).ToArray<object?>();
        var translated = LanguageManager.ContainsKey(lines[0]) ? LanguageManager.GetValue(lines[0], names) : text;
        if (TextManager.Exist) TextManager.Inst.ShowGameInfo(translated, "");
        else TipsMgr.Inst.Create(translated, TipsType.Common);
    }

    public void ChangeMasterClient(int actorNr)
    {
        if (RoomClient.Room is { } room && room.GetPlayer(actorNr) is { } player && player != room.MasterClient) RoomClient.SetMasterClient(player);
    }

    /// <summary>Runs a script from the server and returns its results as JSON, if the setting "lua.outside" allows it.</summary>
    public void Lua(string chunk)
    {
        if (!Settings.Flag("lua.outside"))
        {
            RoomClient.Dropped.Add("a script from the room, which the setting \"lua.outside\" does not allow");
            return;
        }

        try
        {
            var results = LunoEnvManager.Inst.Env.Run(chunk);
            NexoClient.RaiseEvent(PlaneEventCode.Lua, Json.Write(results.Length > 0 ? results : null));
        }
        catch (Exception error)
        {
            Log.Exception(error);
        }
    }

    public void Ping(int roomTimestamp)
    {
        if (ShowLog) Log.Info($"Ping : {RoomClient.ServerTimestamp} {roomTimestamp}");
        NexoClient.RaiseEvent(PlaneEventCode.Ping, new Dictionary<byte, int>
        {
            [CloudMsgKey.ClientTimestamp] = RoomClient.ServerTimestamp,
            [CloudMsgKey.Ping] = RoomClient.Ping,
            [CloudMsgKey.ServerTimestamp] = roomTimestamp,
        });
    }

    public void FetchTimestampNow(int roomTimestamp)
    {
        var own = RoomClient.ServerTimestamp;
        if (ShowLog) Log.Info($"{own} {roomTimestamp} {Math.Abs((long)own - roomTimestamp)}");
        RoomClient.FetchServerTimestamp();
    }

    /// <param name="payload">A table with the result, or only the result's text.</param>
    public void GameOver(object? payload)
    {
        if (!NexoHelper.IsLocalRoom) GroupMgr.ClearLastNexoRoom(); // a battle with others may go on meanwhile
        if (!GameRoomMgr.Exist) return;
        var (content, isEarlyExit) = payload is Table table
            ? (table.Get<string>(CloudMsgKey.GameOverContent), table.Get<bool>(CloudMsgKey.EarlyExit))
            : (payload as string, false);
        StartRoutine(GameRoomMgr.Inst.CloseGame(content, isEarlyExit));
    }

    public void GameOverAndPostResult(object? payload)
    {
        PostResult(payload); // first, because the end of the battle may lead out of the room
        GameOver(payload);
    }

    internal void PostResult(object? payload)
    {
        if (payload is Table table)
            StartRoutine(GameRoomMgr.Inst.PostResult(table.Get<string>(CloudMsgKey.GameOverContent), table.GetLong(CloudMsgKey.ResultId), table.Get<string>(CloudMsgKey.Sign)));
    }

    /// <inheritdoc cref="GameRoomMgr.PostKeptResults"/>
    public void PostKeptResults() => StartRoutine(GameRoomMgr.PostKeptResults());

    public void PrepareToRejoinGroup(Table payload)
    {
        if (GameRoomMgr.Exist && BattlefieldMgr.Exist) GameRoomMgr.Inst.PrepareToRejoinGroup(payload);
    }

    /// <summary>Handles a developer's command: entry 0 is the command, entry 1 its value.</summary>
    public void TestEventResponse(Table payload)
    {
        if (payload.GetInt((byte)0) != DebugSetTimes) return;
        var (times, room) = ((Table)payload[1]!, GameRoomMgr.Inst);
        (room.MaxGameTime, room.OvertimeTime) = (times.GetInt(CloudMsgKey.GameTime) * 1000, times.GetInt(CloudMsgKey.OvertimeTime) * 1000);
    }
}
