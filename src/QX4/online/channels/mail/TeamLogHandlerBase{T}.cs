using Table = System.Collections.Generic.Dictionary<string, object?>;

namespace Zarn;

/// <summary>Base of the team's logs. Pages request them.</summary>
/// <param name="method">The game server's method.</param>
/// <param name="replyKey">The reply's member that has the entries.</param>
/// <param name="read">Makes a record of an entry.</param>
public abstract class TeamLogHandlerBase<T, TRecord>(string method, string replyKey, Func<Table, TRecord> read) : TeamRecordHandler<T, TRecord>
    where T : TeamLogHandlerBase<T, TRecord> where TRecord : class, IServerRecord
{
    public abstract List<TRecord> Logs { get; }

    protected sealed override List<TRecord> Records => Logs;

    public void JoinTeam() => SyncLog(null);

    [PublicApi]
    public long GetLocalLogId() => teamId != 0 ? localMaxId : 0;

    [PublicApi]
    public void UpdateLocalLogId() => RaiseMaxId();

    /// <param name="callback">Called when the reply is there, whatever it says; never without a team.</param>
    public void SyncLog(Action? callback)
    {
        if (teamId == 0) return;
        var update = IfStillCurrent(UpdateLogResult);
        AsyncJsonRPC.Request(method, localMaxId, teamId).OnRequestComplete(reply =>
        {
            update(reply);
            callback?.Invoke();
        });
    }

    public void UpdateLogResult(JsonRPCResult reply)
    {
        if (reply.Success && reply.FindList(replyKey) is { } entries) SaveLogs(FindNew(entries, read));
    }

    [PublicApi]
    public bool LogExist(TRecord entry) => Holds(entry);

    public void SaveLogs(List<TRecord>? entries) => Save(entries);

    public void CleanLog()
    {
        Remove(_ => true);
        SaveLogs(null);
    }
}
