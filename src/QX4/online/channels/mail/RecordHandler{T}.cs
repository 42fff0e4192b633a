using Fields = System.Collections.Generic.Dictionary<string, object?>;

namespace Zarn;

/// <summary>
/// Base of lists of records that the game server keeps for the player. They are saved by <see cref="MailHandler"/>. Only records with higher ids than
/// before are requested, so deleted ones don't come back.
/// </summary>
public abstract class RecordHandler<T, TRecord> : MonoSingleton<T> where T : RecordHandler<T, TRecord> where TRecord : class, IServerRecord
{
    /// <summary>The ids of deleted records. A reply that was asked for before the deletion can still bring them.</summary>
    readonly HashSet<int> removed = [];

    /// <summary>The highest id received so far.</summary>
    protected int localMaxId;

    protected abstract List<TRecord> Records { get; }

    /// <summary>The store that contains this list. It is replaced when the player or the team changes.</summary>
    protected abstract object Store { get; }

    /// <param name="maxId">The highest id that the store remembers.</param>
    public virtual void Init(int maxId)
    {
        localMaxId = maxId;
        removed.Clear();
        RaiseMaxId();
    }

    protected override void Construct() { }

    protected override void Release() { }

    /// <summary>Saves the store that contains this list.</summary>
    protected abstract void WriteStore();

    protected virtual bool IsWanted(TRecord record) => true;

    /// <summary>Drops a reply that comes when the handler is gone, or has another player's or team's records.</summary>
    internal Action<JsonRPCResult> IfStillCurrent(Action<JsonRPCResult> continuation)
    {
        var store = Store;
        return reply =>
        {
            if (this.Exists() && store == Store) continuation(reply);
        };
    }

    protected void RaiseMaxId() => localMaxId = RecordStore.HighestId(Records, localMaxId);

    protected bool Holds(TRecord record) => Records.Exists(held => held.id == record.id);

    /// <summary>The records in a reply that aren't in the list yet.</summary>
    /// <exception cref="InvalidDataException">An entry is no object.</exception>
    protected List<TRecord> FindNew(List<object?> entries, Func<Fields, TRecord> read)
    {
        var found = new List<TRecord>();
        foreach (var entry in entries)
        {
            var record = read(entry as Fields ?? throw new InvalidDataException($"{typeof(TRecord).Name} has an entry that is no object."));
            if (IsWanted(record) && !Holds(record) && !removed.Contains(record.id) && !found.Exists(other => other.id == record.id)) found.Add(record);
        }

        return found;
    }

    protected void Save(List<TRecord>? found)
    {
        if (found != null) Records.AddRange(found);
        RaiseMaxId();
        WriteStore();
    }

    protected void Remove(Predicate<TRecord> match)
    {
        RaiseMaxId();
        removed.UnionWith(Records.FindAll(match).ConvertAll(record => record.id));
        Records.RemoveAll(match);
    }
}
