using System.Globalization;
using Zarn.QX4;
using Zarn.Realtime;

namespace Zarn;

/// <summary>
/// Reports the player's online state to the realtime server, and other players' states to the scripts. The states are 0 offline, 1 online, 2 in a
/// group and 3 in a battle.
/// </summary>
public class OnlineStateMgr : MonoSingleton<OnlineStateMgr>
{
    const int Online = 1;

    static readonly ScriptTable statusMgr = new("OnlineStatusMgr", env => env.Get<LuaTable>("OnlineStatusMgr"));

    int found = Online; // what the server assumes after a login
    double nextLook;

    /// <summary>The Lua table that stores the states; null if the scripts have none.</summary>
    public LuaTable? LuaStatusMgr => statusMgr.Table;

    public Action<LuaTable, int, int>? LuaUpdateState => LuaStatusMgr == null ? null : statusMgr.Optional<Action<LuaTable, int, int>>("UpdateState");

    /// <summary>Makes the scripts subscribe to the states that they need, after a login.</summary>
    public void Subs()
    {
        found = Online;
        LunoEnvManager.Inst.Env.Run("""
            require('zarn.OnlineStatusMgr')
            if OnlineStatusMgr then OnlineStatusMgr:QueryNotify() end
            """);
    }

    [PublicApi]
    public void AddFollow(int playerId) => FollowOnlineState([playerId], append: true);

    /// <summary>Subscribes to the states of players and reports every change.</summary>
    /// <param name="append">True adds the players to those that are already followed. False replaces those.</param>
    public void FollowOnlineState(List<int> playerIds, bool append)
    {
        if (RealtimeMgr.Inst.IsLogin) Ask("FollowOS", new() { ["fid"] = playerIds, ["append"] = append }, playerIds);
    }

    /// <summary>Requests the states of players once.</summary>
    [PublicApi]
    public void GetOnlineState(List<int> playerIds) => Ask("GetOS", new() { ["pid"] = playerIds }, playerIds);

    /// <param name="newState">A negative value reports the state that the client finds out itself.</param>
    public void ChangeOnlineState(int newState)
    {
        if (!RealtimeMgr.Inst.IsLogin) return;
        RealtimeMgr.Inst.Realtime.RunCommand("UpdateOS", new() { ["state"] = newState < 0 ? FindState() : newState });
    }

    protected override void Construct()
    {
        RealtimeMgr.OnCommandReceived += ProcessCmdInMainThread;
        RealtimeMgr.OnDisconnectedEvent += OnDisconnected;
    }

    protected override void Release()
    {
        RealtimeMgr.OnCommandReceived -= ProcessCmdInMainThread;
        RealtimeMgr.OnDisconnectedEvent -= OnDisconnected;
    }

    /// <summary>Checks every second whether the player has entered or left a group or a battle.</summary>
    protected override void OnUpdate()
    {
        if (Time.RealSinceStartup < nextLook || !RealtimeMgr.Inst.IsLogin) return;
        nextLook = Time.RealSinceStartup + 1;
        var now = FindState();
        if (now != found) ChangeOnlineState(found = now);
    }

    /// <summary>The player's present state. A solo battle counts as a battle, because the room client is then its own server.</summary>
    static int FindState()
    {
        if (RoomClient.IsConnected) return 3;
        var isInGroup = (GWGroupMgr.Exist && GWGroupMgr.Inst.GetMyJoinedGroup() != null) || (GroupMgr.Exist && GroupMgr.Inst.InGroup);
        return isInGroup ? 2 : Online;
    }

    void Ask(string command, Dictionary<string, object?> arguments, List<int> playerIds) =>
        RealtimeMgr.Inst.Realtime.RunCommandAsync(command, arguments).OnCommandSuccess(reply => UpdateOnlineState(playerIds, reply));

    /// <summary>Updates the players' states. Those who are missing from the reply are offline.</summary>
    void UpdateOnlineState(List<int> playerIds, CommandResult reply)
    {
        if (!reply.TryGetValue("state", out var value) || value is not Dictionary<string, object?> states) return;
        foreach (var (name, state) in states)
        {
            var playerId = int.Parse(name, CultureInfo.InvariantCulture);
            playerIds.Remove(playerId);
            Report(playerId, states.Get<int>(name));
        }

        foreach (var playerId in playerIds) Report(playerId, 0);
    }

    void Report(int playerId, int state) => LuaUpdateState?.Invoke(LuaStatusMgr!, playerId, state);

    void ProcessCmdInMainThread(Dictionary<string, object?> push, string text)
    {
        if (!"OSC".Equals(push.GetValueOrDefault("cmd") as string, StringComparison.OrdinalIgnoreCase)) return;
        if (push.GetValueOrDefault("p") is long playerId && push.GetValueOrDefault("s") is long state) Report((int)playerId, (int)state);
        else Log.Warning("A push \"OSC\" without a player and a state is ignored.");
    }

    /// <summary>Does nothing. Scripts can replace it.</summary>
    void OnDisconnected() { }
}
