using Fields = System.Collections.Generic.Dictionary<string, object?>;

namespace Zarn;

/// <summary>Base of the team's logs. Pages request them.</summary>
/// <param name="method">The game server's method.</param>
/// <param name="replyKey">The member of the reply that contains the entries.</param>
/// <param name="read">Converts an entry to a record.</param>
public abstract class TeamLogHandlerBase<T, TRecord>(string method, string replyKey, Func<Fields, TRecord> read) : TeamRecordHandler<T, TRecord>
    where T : TeamLogHandlerBase<T, TRecord> where TRecord : class, IServerRecord
{
    public abstract List<TRecord> Logs { get; }

    protected sealed override List<TRecord> Records => Logs;

    public void JoinTeam() => SyncLog(null);

    [PublicApi]
    public long GetLocalLogId() => teamId != 0 ? localMaxId : 0;

    [PublicApi]
    public void UpdateLocalLogId() => RaiseMaxId();

    /// <param name="callback">Called after every reply, even a refusal, but never if the player has no team.</param>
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
