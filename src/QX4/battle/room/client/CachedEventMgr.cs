namespace Zarn;

/// <summary>Sends events again until the room has answered them, the oldest first. The queue is kept over a reconnect.</summary>
public class CachedEventMgr : MonoSingletonAC<CachedEventMgr>
{
    const float FirstResendSeconds = 1;
    const float ResendSeconds = 0.2f;

    readonly Queue<CacheEvent> queue = [];

    /// <summary>The caller has sent the event once itself, and may reuse its table.</summary>
    public void Cache(byte eventCode, int uniqueIndex, Dictionary<byte, object?> parameters) =>
        queue.Enqueue(new CacheEvent(eventCode, uniqueIndex, new(parameters)) { NextSendTime = (float)Time.RealSinceStartup + FirstResendSeconds });

    /// <summary>Takes the room's answer. Only an answer to the oldest event counts.</summary>
    public void Remove(byte eventCode, int uniqueIndex)
    {
        if (queue.TryPeek(out var head) && head.EventCode == eventCode && head.UniqueIndex == uniqueIndex) queue.Dequeue();
    }

    /// <summary>Keeps the crash of one battle from being reported in the next.</summary>
    public void Clear() => queue.Clear();

    protected override void Construct() => Enabled = !RoomClient.IsOffline;

    protected override void Release() { }

    protected override void OnUpdate()
    {
        if (!RoomClient.IsInRoom || !queue.TryPeek(out var head) || Time.RealSinceStartup <= head.NextSendTime) return;
        head.NextSendTime += ResendSeconds;
        RoomClient.RaiseEvent(head.EventCode, head.Parameters, isReliable: true);
    }

    /// <summary>An event that waits for its answer.</summary>
    public sealed record CacheEvent(byte EventCode, int UniqueIndex, Dictionary<byte, object?> Parameters)
    {
        /// <summary>Real seconds since the start.</summary>
        public float NextSendTime { get; set; }

        public override string ToString() => $"({EventCode})\n{Parameters.ToStringExt()}";
    }
}
