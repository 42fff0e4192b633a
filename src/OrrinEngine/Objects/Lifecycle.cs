/*
 * Turns changes of the tree into callbacks in a fixed order. An activation first marks the whole
 * subtree active and gathers its components, then sorts them, creates them and switches them on; a
 * deactivation clears the marks before it runs a callback. Destroying builds on this: the tree is
 * deactivated, its components are ended until a pass finds none left, and then the objects are
 * marked gone. Callbacks can re-enter these methods, so each step checks the component's flags
 * again and sets its own flag before the call.
 */
namespace OrrinEngine;

/// <summary>Creates, switches and destroys: the order in which a tree of objects hears of it.</summary>
static class Lifecycle
{
    /// <summary>
    /// A nested activation takes a list of its own, so it can't disturb the batch an outer call is
    /// still walking through.
    /// </summary>
    [KeptState("A pool of empty lists.")]
    static readonly Stack<List<SceneBehaviour>> spareLists = [];

    /// <summary>Handles a new component on an object that may be active already.</summary>
    public static void Added(SceneBehaviour behaviour)
    {
        // On an inactive object nothing is lost: the next activation gathers the component with
        // the others.
        if (!behaviour.WorldObject.ActiveInScene) return;
        Create(behaviour);
        SwitchOn(behaviour);
    }

    /// <summary>
    /// Before creation SwitchOn does nothing; the activation that creates the component switches it
    /// on afterwards.
    /// </summary>
    public static void EnabledChanged(SceneBehaviour behaviour)
    {
        if (behaviour.Enabled)
            SwitchOn(behaviour);
        else
            SwitchOff(behaviour);
    }

    /// <summary>Updates everything below an object after a change of its active switch, its parent or its scene.</summary>
    public static void ActivityChanged(WorldObject target)
    {
        var active = ShouldBeActive(target);
        if (target.ActiveInScene == active) return;
        if (active)
            Activate([target]);
        else
            Deactivate(target);
    }

    /// <summary>Activates objects that belong to one copy, activation or scene. All of them are created before the first is enabled.</summary>
    public static void Activate(ReadOnlySpan<WorldObject> roots)
    {
        var batch = TakeList();
        foreach (var root in roots)
            if (ShouldBeActive(root))
                MarkActive(root, batch);

        // Sorting has to follow the marking of every root, so that execution order holds across
        // the whole batch and not just within one tree.
        SortForCreation(batch);
        foreach (var behaviour in batch) Create(behaviour);
        foreach (var behaviour in batch) SwitchOn(behaviour);
        GiveBack(batch);
    }

    public static void Destroy(EngineObject target)
    {
        // Makes a second call harmless, also one from tear-down code of the same target.
        if (target.IsGone || target.IsEnding) return;
        switch (target)
        {
            case WorldObject worldObject:
                DestroyTree(worldObject);
                break;
            case Transform transform:
                Log.Error("A transform can't be destroyed without its object.", transform);
                break;
            case SceneBehaviour behaviour:
                End(behaviour);
                behaviour.WorldObject.Remove(behaviour);
                break;
            default:
                target.MarkGone();
                break;
        }
    }

    /// <summary>
    /// The direct parent is enough, as its ActiveInScene already sums up its ancestors. A root
    /// without a scene counts as inactive.
    /// </summary>
    static bool ShouldBeActive(WorldObject target) =>
        target is { ActiveSelf: true, IsEnding: false }
        && (target.Transform.Parent is { } parent ? parent.WorldObject.ActiveInScene : target.HomeScene is { IsClosed: false });

    static void MarkActive(WorldObject target, List<SceneBehaviour> batch)
    {
        target.ActiveInScene = true;
        target.GetComponents(batch);
        for (var i = 0; i < target.Transform.ChildCount; i++)
        {
            var child = target.Transform.Child(i).WorldObject;
            if (child.ActiveSelf) MarkActive(child, batch);
        }
    }

    /// <summary>Sorts components by execution order. Equal ones keep their place in the tree.</summary>
    static void SortForCreation(List<SceneBehaviour> batch)
    {
        // An insertion sort, because List.Sort doesn't keep equal items in place. Orders 0, -100,
        // 0 become -100, 0, 0, with the two zeros in their former sequence.
        for (var i = 1; i < batch.Count; i++)
        {
            var moved = batch[i];
            var order = moved.Callbacks.Order;
            var to = i;
            while (to > 0 && batch[to - 1].Callbacks.Order > order)
            {
                batch[to] = batch[to - 1];
                to--;
            }

            batch[to] = moved;
        }
    }

    static void Deactivate(WorldObject target)
    {
        var batch = TakeList();
        MarkInactive(target, batch);
        foreach (var behaviour in batch) SwitchOff(behaviour);
        // Routines run on disabled components too, so this covers the whole batch. An object that
        // OnDisabled activated again keeps its routines.
        foreach (var behaviour in batch)
            if (!behaviour.WorldObject.ActiveInScene)
                Routines.StopAll(behaviour);

        GiveBack(batch);
    }

    static void MarkInactive(WorldObject target, List<SceneBehaviour> batch)
    {
        // Below an inactive object everything is inactive already, so the walk can stop here.
        if (!target.ActiveInScene) return;
        target.ActiveInScene = false;
        target.GetComponents(batch);
        for (var i = 0; i < target.Transform.ChildCount; i++) MarkInactive(target.Transform.Child(i).WorldObject, batch);
    }

    static void Create(SceneBehaviour behaviour)
    {
        // An earlier callback of the batch may have destroyed the component or deactivated its
        // object. In the latter case a later activation creates it.
        if (behaviour.IsCreated || behaviour.IsGone || !behaviour.WorldObject.ActiveInScene) return;
        behaviour.IsCreated = true;
        Callback.Run(behaviour, static b => b.OnCreated());
    }

    static void SwitchOn(SceneBehaviour behaviour)
    {
        if (behaviour.IsOn || !behaviour.IsCreated || !behaviour.Enabled || behaviour.IsEnding || !behaviour.WorldObject.ActiveInScene) return;
        // Set and listed before the callback, so that an OnEnabled that disables its own component
        // gets a complete SwitchOff.
        behaviour.IsOn = true;
        FrameLoop.List(behaviour);
        Callback.Run(behaviour, static b => b.OnEnabled());
    }

    static void SwitchOff(SceneBehaviour behaviour)
    {
        // Pairs the callbacks: OnDisabled runs just for components whose switching on had begun.
        if (!behaviour.IsOn) return;
        behaviour.IsOn = false;
        FrameLoop.Unlist(behaviour);
        Callback.Run(behaviour, static b => b.OnDisabled());
    }

    /// <summary>Destroys a tree. Tear-down code may take objects out of it, which then live on, and add others, which are destroyed too.</summary>
    static void DestroyTree(WorldObject root)
    {
        // Must precede Deactivate, since ShouldBeActive then refuses to activate the root again
        // from a callback.
        root.IsEnding = true;
        Deactivate(root);
        var objects = new List<WorldObject>();
        // If OnDestroyed adds a child with a component, the second pass ends that one and the
        // third finds nothing new. That last pass runs no callbacks, so its list matches the tree
        // when the objects are marked gone.
        do
        {
            objects.Clear();
            Collect(root, objects);
        }
        while (EndComponents(root, objects));

        root.Transform.Detach();
        foreach (var target in objects)
        {
            target.Transform.MarkGone();
            target.MarkGone();
        }
    }

    static void Collect(WorldObject target, List<WorldObject> objects)
    {
        objects.Add(target);
        for (var i = 0; i < target.Transform.ChildCount; i++) Collect(target.Transform.Child(i).WorldObject, objects);
    }

    /// <summary>Ends the components of these objects. False when all had ended already.</summary>
    static bool EndComponents(WorldObject root, List<WorldObject> objects)
    {
        var behaviours = TakeList();
        var hasEnded = false;
        foreach (var target in objects)
        {
            // Tear-down code may have moved this object out since it was collected. Once IsEnding
            // is set below, SetParent refuses to move it.
            if (!target.Transform.IsChildOf(root.Transform)) continue;
            target.IsEnding = true;
            behaviours.Clear();
            target.GetComponents(behaviours);
            foreach (var behaviour in behaviours)
            {
                hasEnded |= !behaviour.IsEnding;
                End(behaviour);
            }
        }

        GiveBack(behaviours);
        return hasEnded;
    }

    static void End(SceneBehaviour behaviour)
    {
        if (behaviour.IsEnding) return;
        // Set first, so that neither a nested Destroy nor SwitchOn can act on the component during
        // its last callbacks.
        behaviour.IsEnding = true;
        SwitchOff(behaviour);
        if (behaviour.IsCreated) Callback.Run(behaviour, static b => b.OnDestroyed());
        // Stopped after OnDestroyed, which may itself have started routines or delayed calls.
        // MarkGone comes last because the component still exists during that callback.
        Routines.StopAll(behaviour);
        DelayedCalls.Cancel(behaviour, method: null);
        behaviour.MarkGone();
    }

    static List<SceneBehaviour> TakeList() => spareLists.TryPop(out var list) ? list : [];

    static void GiveBack(List<SceneBehaviour> list)
    {
        // Emptied so that the pool doesn't keep destroyed components in memory.
        list.Clear();
        spareLists.Push(list);
    }
}
