using System.Collections;
using Zarn;
using Zarn.GameFramework;
using Zarn.QX4;
using Zarn.Realtime;
using Table = System.Collections.Generic.Dictionary<byte, object?>;

namespace Nexo;

// The end of a battle, and keeping a match group together for the next.
public partial class GameRoomMgr
{
    /// <summary>The result page reads under this key why the player does not stay with the group.</summary>
    const string KeepMatchErrorKey = "GroupKeepMatchError";

    const int OwnReputationTooLow = 0;
    const int MasterKeptNoGroup = 1;
    const int MasterLeftEarly = 2; // also while a member waits for the master

    const int SeatsInGroup = 8;

    // Real seconds: the result page stops the game.
    const float SecondsToPost = 1;
    const float SecondsToNoticeLoss = 7; // the room notices a dead line after 5
    const float SecondsToAnswer = 30;
    const float SecondsToNextPost = 5;
    const float SecondsToMeet = 20; // as the result page has it

    const int MostPosts = 12;

    /// <summary>A preference: what <see cref="PostResult"/> was called with for this player and the game server has not taken yet, as a JSON list.</summary>
    static string KeptResultsKey => $"KeptNexoResults:{Identifys.UserIdMd5}:{GameConfig.ServerId}";

    static bool HasEnoughReputation => ProfileAdapter.BattleLimitReputationValue <= ProfileAdapter.GetRealtimeReputation();

    /// <summary>True if the player came with a group, which stays together after the battle.</summary>
    public bool IsInGroup => MyActor.GetInt(CloudMsgKey.PlayerCountInGroup, 1) > 1;

    /// <summary>The plane of the group's master; 0 if the player came alone.</summary>
    public int GroupMasterHashCode => IsInGroup ? GroupMaster?.GetInt(CloudMsgKey.HashCode) ?? 0 : 0;

    /// <summary>True if the player of this plane came with the local player's group.</summary>
    public bool IsInMyGroup(int hashCode) =>
        ActorsProperties?.Any(actor => actor.GetInt(CloudMsgKey.HashCode) == hashCode && actor.GetInt(CloudMsgKey.GroupIdHashCode) == MyGroup) ?? false;

    Table? GroupMaster => ActorsProperties?.FirstOrDefault(actor => actor.SafeGet<bool>(CloudMsgKey.IsGroupMaster) && actor.GetInt(CloudMsgKey.GroupIdHashCode) == MyGroup);

    bool IsGroupMaster => MyActor.SafeGet<bool>(CloudMsgKey.IsGroupMaster);

    int MyGroup => MyActor.GetInt(CloudMsgKey.GroupIdHashCode);

    /// <summary>Passes the result to the scripts, once for each battle.</summary>
    /// <param name="content">The room's result as JSON.</param>
    public IEnumerator CloseGame(string? content, bool isEarlyExit)
    {
        if (GameClosed) yield break;
        GameClosed = true;
        if (BattlefieldMgr.Exist) BattlefieldMgr.Inst.CloseBattlefield();
        yield return UnloadLoadingScene();
        if (BattleManager.Exist) BattleManager.Inst.FinishBattle_Online(content, isEarlyExit);
        PrepareToCreateGroup(isEarlyExit);
    }

    /// <summary>
    /// Sends the signed result to the game server, until it has answered. One player of each group does it: the master, or if he is gone, the first
    /// who is still in the room. Whoever leaves before that is certain sends it too, because the game server counts each result once. The player can go
    /// on meanwhile. If he closes the game or signs out, <see cref="PostKeptResults"/> makes up for it.
    /// </summary>
    public IEnumerator PostResult(string? content, long resultId, string? sign)
    {
        if (string.IsNullOrEmpty(Identifys.UserToken)) yield break; // without an account there is no game server
        var (key, result) = (KeptResultsKey, Json.Write(new object?[] { content, resultId, sign }));
        KeepResults(key, [.. KeptResults(key).Union([result])]);
        Preferences.Save();

        var room = RoomClient.Room;
        var before = GroupPlayersBeforeMe();
        var latest = Time.RealSinceStartup + SecondsToNoticeLoss;
        yield return Yielders.GetWaitForSecondsRealtime(SecondsToPost);
        while (RoomClient.Room == room && before.Exists(player => !player.IsInactive))
        {
            if (Time.RealSinceStartup > latest)
            {
                ForgetResult(key, result);
                yield break;
            }

            yield return null;
        }

        yield return Post(key, result, isRefusalFinal: false);
    }

    /// <summary>Sends the player's results that the game server has not taken yet. Call it when he has signed in: what is refused then is refused for good.</summary>
    public static IEnumerator PostKeptResults()
    {
        var key = KeptResultsKey;
        foreach (var result in KeptResults(key)) yield return Post(key, result, isRefusalFinal: true);
    }

    public void PrepareToCreateGroup(bool isEarlyExit)
    {
        if (GameModeHelper.IsCampaignMode(GameMode)) return;
        if (!RoomClient.IsInRoom || !BattlefieldMgr.Exist)
        {
            Log.Info("游戏结束,已不再房间中,不会重新进入组队房间");
            return;
        }

        if (!IsInGroup) return;
        if (!IsGroupMaster)
        {
            if (!SGData.HasKey(KeepMatchErrorKey)) SGData.Put(KeepMatchErrorKey, MasterLeftEarly);
        }
        else if (isEarlyExit || !HasEnoughReputation)
        {
            TellGroup(new() { [CloudMsgKey.GroupId] = "", [CloudMsgKey.EarlyExit] = isEarlyExit });
        }
        else
        {
            Log.Info("游戏结束,再房间中,是房主,重新创建组队房间");
            KeepGroup(Guid.NewGuid().ToString("N")).Forget();
        }
    }

    /// <summary>Handles the message of the group's master on where the group meets again, if at all.</summary>
    public void PrepareToRejoinGroup(Table data)
    {
        SGData.Pop(KeepMatchErrorKey);
        var groupId = data.Get<string>(CloudMsgKey.GroupId);
        if (!HasEnoughReputation)
            SGData.Put(KeepMatchErrorKey, OwnReputationTooLow);
        else if (string.IsNullOrEmpty(groupId))
            SGData.Put(KeepMatchErrorKey, data.Get<bool>(CloudMsgKey.EarlyExit) ? MasterLeftEarly : MasterKeptNoGroup);
        else if (GroupMgr.Exist && data.GetInt(CloudMsgKey.GroupIdHashCode) == MyGroup)
        {
            var seats = SeatsAfterBattle(GroupMgr.Inst.RejoinDisplayPosition);
            Meet(groupId, () => GroupMgr.Inst.JoinGroupMatch(groupId, (GameMode)data.GetInt(CloudMsgKey.GameMode), roomLevel: 0, seats[0], seats[1..])).Forget();
        }
    }

    /// <summary>The seats that keep the player on his side, the best first. The master has seat 0 in the new group, wherever he sat before.</summary>
    /// <param name="lastSeat">The player's seat before the battle. It is 0 if the game was restarted during the battle, because the seat isn't saved.</param>
    public List<int> SeatsAfterBattle(int lastSeat)
    {
        var (own, masters) = (MyActor.GetInt(CloudMsgKey.Camp), GroupMaster?.GetInt(CloudMsgKey.Camp) ?? 0);
        var hadSides = own != (int)Camp.Null && masters != (int)Camp.Null;
        var side = !hadSides ? lastSeat % 2 : own == masters ? 0 : 1;
        var seat = lastSeat % 2 == side ? lastSeat : lastSeat ^ 1;
        return [seat, .. Enumerable.Range(0, SeatsInGroup).Where(other => other % 2 == side && other != seat)];
    }

    /// <summary>Who passes the group's result on before it is the local player's turn. Whoever has left the room for good is not among them.</summary>
    List<RoomPlayer> GroupPlayersBeforeMe()
    {
        if (IsGroupMaster) return [];
        var master = GroupMaster?.SafeGet<string>(CloudMsgKey.UserId);
        var group = ActorsProperties?.Where(actor => actor.GetInt(CloudMsgKey.GroupIdHashCode) == MyGroup).Select(actor => actor.SafeGet<string>(CloudMsgKey.UserId)).ToArray() ?? [];
        return [.. (RoomClient.Room?.Players ?? [])
            .Where(player => group.Contains(player.UserId))
            .OrderByDescending(player => player.UserId == master)
            .TakeWhile(player => player != RoomClient.LocalPlayer)];
    }

    static IEnumerator Post(string key, string result, bool isRefusalFinal)
    {
        if (Json.Parse(result) is not List<object?> arguments) yield break;
        for (var posts = 0; posts < MostPosts; posts++)
        {
            if (key != KeptResultsKey) yield break; // he has signed out
            Log.Info(nameof(PostResult));
            var post = AsyncJsonRPC.Request("HandleNexoGameResult", [.. arguments]);
            for (var latest = Time.RealSinceStartup + SecondsToAnswer; !post.IsCompleted && Time.RealSinceStartup < latest;) yield return null;
            if (post.IsCompletedSuccessfully && !Client.IsNetworkError(post.Result.Code))
            {
                if (post.Result.Success || isRefusalFinal) ForgetResult(key, result);
                yield break;
            }

            yield return Yielders.GetWaitForSecondsRealtime(SecondsToNextPost);
        }

        Log.Warning("The game server did not take the battle's result.");
    }

    static string[] KeptResults(string key) => [.. (Json.Parse(Preferences.GetString(key)) as List<object?> ?? []).OfType<string>()];

    static void KeepResults(string key, string[] results)
    {
        if (results.Length > 0) Preferences.SetString(key, Json.Write(results));
        else Preferences.DeleteKey(key);
    }

    static void ForgetResult(string key, string result) => KeepResults(key, [.. KeptResults(key).Where(kept => kept != result)]);

    async Task KeepGroup(string groupId)
    {
        var room = RoomClient.Room;
        if (GroupMgr.Exist && await Meet(groupId, () => GroupMgr.Inst.GroupKeepMatch(groupId, GameMode)) && RoomClient.Room == room)
            TellGroup(new() { [CloudMsgKey.GroupId] = groupId });
    }

    /// <summary>Enters the group that goes on after the battle. If the line to the realtime server is down, that happens when it is back.</summary>
    static async Task<bool> Meet(string groupId, Func<Task<CommandResult>> enter)
    {
        var groups = GroupMgr.Inst;
        for (var latest = Time.RealSinceStartup + SecondsToMeet; groups.Exists() && Time.RealSinceStartup < latest; await Frames.Next())
        {
            if (!RealtimeMgr.Inst.IsLogin) continue;
            if (groups.CurrentGroup?.Id == groupId || (await enter()).Success) return true; // perhaps only the answer was lost
            if (groups.Exists() && RealtimeMgr.Inst.IsLogin) return false; // the server has refused it
        }

        return false;
    }

    void TellGroup(Table message)
    {
        (message[CloudMsgKey.GroupIdHashCode], message[CloudMsgKey.GameMode]) = (MyGroup, (int)GameMode);
        NexoClient.RaiseEvent(PlaneEventCode.PrepareToRejoinGrouop, message);
        RoomClient.SendOutgoingCommands();
    }
}
