namespace Zarn;

/// <summary>Repeats important events until the room has confirmed them, oldest first. The queue survives a reconnect.</summary>
public class CachedEventMgr : MonoSingletonAC<CachedEventMgr>
{
    const float FirstResendSeconds = 1;
    const float ResendSeconds = 0.2f;

    readonly Queue<CacheEvent> queue = [];

    /// <summary>Adds an event that was just sent. Its table may be reused afterwards.</summary>
    public void Cache(byte eventCode, int uniqueIndex, Dictionary<byte, object?> parameters) =>
        queue.Enqueue(new CacheEvent(eventCode, uniqueIndex, new(parameters)) { NextSendTime = (float)Time.RealSinceStartup + FirstResendSeconds });

    /// <summary>Removes the oldest event if this is its confirmation.</summary>
    public void Remove(byte eventCode, int uniqueIndex)
    {
        if (queue.TryPeek(out var head) && head.EventCode == eventCode && head.UniqueIndex == uniqueIndex) queue.Dequeue();
    }

    /// <summary>Clears the queue, so that events of one battle aren't sent in the next.</summary>
    public void Clear() => queue.Clear();

    protected override void Construct() => Enabled = !RoomClient.IsOffline;

    protected override void Release() { }

    protected override void OnUpdate()
    {
        if (!RoomClient.IsInRoom || !queue.TryPeek(out var head) || Time.RealSinceStartup <= head.NextSendTime) return;
        head.NextSendTime += ResendSeconds;
        RoomClient.RaiseEvent(head.EventCode, head.Parameters, isReliable: true);
    }

    /// <summary>An event that waits for its confirmation.</summary>
    public sealed record CacheEvent(byte EventCode, int UniqueIndex, Dictionary<byte, object?> Parameters)
    {
        /// <summary>Time of the next attempt, in real seconds since the start.</summary>
        public float NextSendTime { get; set; }

        public override string ToString() => $"({EventCode})\n{Parameters.ToStringExt()}";
    }
}
