using System.Collections;

namespace UIBinding;

/// <summary>A list of calls that wait for the main thread. The list is its own lock, which is signalled whenever it has been emptied.</summary>
static class ThreadDispatchQueue
{
    public static void Enqueue(this List<ThreadDispatchAction> queue, ThreadDispatchAction action)
    {
        lock (queue) queue.Add(action);
    }

    /// <summary>Runs what waits, in each frame from the next one on.</summary>
    /// <param name="context">What failures are logged for.</param>
    public static IEnumerator Drain(this List<ThreadDispatchAction> queue, WorldObject context)
    {
        while (true)
        {
            yield return null;
            if (queue.Count > 0) queue.ExecuteAll(context);
        }
    }

    static void ExecuteAll(this List<ThreadDispatchAction> queue, WorldObject context)
    {
        lock (queue)
        {
            foreach (var action in queue)
            {
                try
                {
                    if (!action.Executed) action.ExecuteDispatch();
                }
                catch (Exception error)
                {
                    Log.Exception(error, context);
                }
            }

            queue.Clear();
            Monitor.PulseAll(queue);
        }
    }
}
