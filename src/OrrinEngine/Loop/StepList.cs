/*
 * Keeps the components that override one callback, sorted by Order and then InstanceId, and calls
 * them in Run. Add and Remove only note a change, so callbacks can use both while Run loops over
 * items. The next Run merges the changes into spare and swaps the two lists.
 */
namespace OrrinEngine;

/// <summary>The components that one phase of the frame calls, in their order. Changes take effect at the next phase.</summary>
sealed class StepList(string callback, int bit, Action<SceneBehaviour> call)
{
    const int UsualLength = 2048; // in a battle of 40 planes

    readonly List<SceneBehaviour> newcomers = new(UsualLength);
    List<SceneBehaviour> items = new(UsualLength);
    List<SceneBehaviour> spare = new(UsualLength);
    bool hasLeavers;

    public void Add(SceneBehaviour behaviour)
    {
        if ((behaviour.ListedIn & bit) != 0 || !behaviour.Callbacks.Overrides(callback)) return;
        behaviour.ListedIn |= bit;
        newcomers.Add(behaviour);
    }

    /// <summary>
    /// The flag makes Merge check IsOn again; a component that is back on by then keeps its place.
    /// </summary>
    public void Remove(SceneBehaviour behaviour) => hasLeavers |= (behaviour.ListedIn & bit) != 0;

    public void Run()
    {
        if (newcomers.Count > 0 || hasLeavers) Merge();
        foreach (var behaviour in items)
            if (behaviour.IsOn)
                Callback.Run(behaviour, call);
    }

    public void Clear()
    {
        newcomers.Clear();
        items.Clear();
        hasLeavers = false;
    }

    static int Compare(SceneBehaviour a, SceneBehaviour b)
    {
        var byOrder = a.Callbacks.Order.CompareTo(b.Callbacks.Order);
        return byOrder != 0 ? byOrder : a.InstanceId.CompareTo(b.InstanceId);
    }

    void Merge()
    {
        newcomers.Sort(Compare);
        var next = 0;
        // Both lists are sorted, so one pass is enough: orders 0 and 10 with a newcomer of 5 give
        // 0, 5, 10.
        foreach (var item in items)
        {
            while (next < newcomers.Count && Compare(newcomers[next], item) < 0) Keep(newcomers[next++]);
            Keep(item);
        }

        while (next < newcomers.Count) Keep(newcomers[next++]);
        (items, spare) = (spare, items);
        spare.Clear();
        newcomers.Clear();
        hasLeavers = false;
    }

    void Keep(SceneBehaviour behaviour)
    {
        // Clearing the bit lets Add accept the component again.
        if (behaviour.IsOn)
            spare.Add(behaviour);
        else
            behaviour.ListedIn &= ~bit;
    }
}
