namespace Zarn;

/// <summary>Repeats important events until the room has confirmed them, oldest first. The queue survives a reconnect.</summary>
public class CachedEventMgr : MonoSingletonAC<CachedEventMgr>
{
    const float FirstResendSeconds = 1;
    const float ResendSeconds = 0.2f;

    readonly Queue<CacheEvent> queue = [];

    /// <summary>Adds an event that was just sent. Its table may be reused afterwards.</summary>
    public void Cache(byte eventCode, int uniqueIndex, Dictionary<byte, object?> parameters) => Cache(eventCode, uniqueIndex, parameters, float.PositiveInfinity);

    /// <param name="seconds">Real seconds after which it is no longer sent.</param>
    /// <inheritdoc cref="Cache(byte, int, Dictionary{byte, object?})"/>
    public void Cache(byte eventCode, int uniqueIndex, Dictionary<byte, object?> parameters, float seconds)
    {
        var now = (float)Time.RealSinceStartup;
        queue.Enqueue(new CacheEvent(eventCode, uniqueIndex, new(parameters)) { NextSendTime = now + FirstResendSeconds, LastSendTime = now + seconds });
    }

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
        if (Time.RealSinceStartup > head.LastSendTime)
        {
            queue.Dequeue();
            return;
        }

        head.NextSendTime += ResendSeconds;
        RoomClient.RaiseEvent(head.EventCode, head.Parameters, isReliable: true);
    }

    /// <summary>An event that waits for its confirmation.</summary>
    public sealed record CacheEvent(byte EventCode, int UniqueIndex, Dictionary<byte, object?> Parameters)
    {
        /// <summary>Time of the next attempt, in real seconds since the start.</summary>
        public float NextSendTime { get; set; }

        /// <summary>Time after which it is forgotten, in real seconds since the start.</summary>
        public float LastSendTime { get; init; }

        public override string ToString() => $"({EventCode})\n{Parameters.ToStringExt()}";
    }
}
