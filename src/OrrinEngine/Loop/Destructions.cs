namespace OrrinEngine;

/// <summary>What was asked to be destroyed and still lives until its time has come.</summary>
static class Destructions
{
    static readonly List<(EngineObject Target, double Due)> waiting = [];

    public static void Add(EngineObject target, float delay) => waiting.Add((target, Time.PreciseNow + delay));

    public static void Run()
    {
        // Tear-down code may ask for more, which then goes in the same step.
        for (var i = 0; i < waiting.Count;)
        {
            var (target, due) = waiting[i];
            if (due > Time.PreciseNow)
            {
                i++;
                continue;
            }

            waiting.RemoveAt(i);
            Lifecycle.Destroy(target);
        }
    }

    [ResetInOrder]
    public static void Reset() => waiting.Clear();
}
