using System.Collections;
using Zarn;
using Zarn.QX4;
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

    static bool HasEnoughReputation => ProfileAdapter.BattleLimitReputationValue <= ProfileAdapter.GetRealtimeReputation();

    /// <summary>True if the player came with a group, which stays together after the battle.</summary>
    public bool IsInGroup => MyActor.GetInt(CloudMsgKey.PlayerCountInGroup, 1) > 1;

    /// <summary>The plane of the group's master; 0 if the player came alone.</summary>
    public int GroupMasterHashCode => IsInGroup ? GroupMaster?.GetInt(CloudMsgKey.HashCode) ?? 0 : 0;

    Table? GroupMaster => ActorsProperties?.FirstOrDefault(actor => actor.SafeGet<bool>(CloudMsgKey.IsGroupMaster) && actor.GetInt(CloudMsgKey.GroupIdHashCode) == MyGroup);

    bool IsGroupMaster => MyActor.SafeGet<bool>(CloudMsgKey.IsGroupMaster);

    int MyGroup => MyActor.GetInt(CloudMsgKey.GroupIdHashCode);

    /// <summary>Passes the result to the scripts, once for each battle.</summary>
    /// <param name="content">The room's JSON text.</param>
    public IEnumerator CloseGame(string? content, bool isEarlyExit)
    {
        if (GameClosed) yield break;
        GameClosed = true;
        if (BattlefieldMgr.Exist) BattlefieldMgr.Inst.CloseBattlefield();
        yield return UnloadLoadingScene();
        if (BattleManager.Exist) BattleManager.Inst.FinishBattle_Online(content, isEarlyExit);
        PrepareToCreateGroup(isEarlyExit);
    }

    /// <summary>Sends the signed result to the game server, if the player is the group's master.</summary>
    public IEnumerator PostResult(string? content, long resultId, string? sign)
    {
        if (!IsGroupMaster) yield break;
        yield return Yielders.GetWaitForSeconds(1);
        Log.Info(nameof(PostResult));
        Client.Request("HandleNexoGameResult", content, resultId, sign).Forget();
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
            GroupMgr.Inst.JoinGroupMatch(groupId, (GameMode)data.GetInt(CloudMsgKey.GameMode), roomLevel: 0, seats[0], seats[1..]).Forget();
        }
    }

    /// <summary>The seats that keep the player on his side, the best first. The master has seat 0 in the new group, wherever he sat before.</summary>
    /// <param name="lastSeat">0 after a restart in the battle, which forgets it.</param>
    public List<int> SeatsAfterBattle(int lastSeat)
    {
        var (own, masters) = (MyActor.GetInt(CloudMsgKey.Camp), GroupMaster?.GetInt(CloudMsgKey.Camp) ?? 0);
        var hadSides = own != (int)Camp.Null && masters != (int)Camp.Null;
        var side = !hadSides ? lastSeat % 2 : own == masters ? 0 : 1;
        var seat = lastSeat % 2 == side ? lastSeat : lastSeat ^ 1;
        return [seat, .. Enumerable.Range(0, SeatsInGroup).Where(other => other % 2 == side && other != seat)];
    }

    async Task KeepGroup(string groupId)
    {
        if (GroupMgr.Exist && (await GroupMgr.Inst.GroupKeepMatch(groupId, GameMode)).Success) TellGroup(new() { [CloudMsgKey.GroupId] = groupId });
    }

    void TellGroup(Table message)
    {
        (message[CloudMsgKey.GroupIdHashCode], message[CloudMsgKey.GameMode]) = (MyGroup, (int)GameMode);
        NexoClient.RaiseEvent(PlaneEventCode.PrepareToRejoinGrouop, message);
        RoomClient.SendOutgoingCommands();
    }
}
