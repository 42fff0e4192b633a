namespace OrrinEngine;

/// <summary>
/// Collects what needs a new layout and updates it once a frame, before the interface is drawn. The passes are: preferred widths, widths, preferred
/// heights, heights.
/// </summary>
public static class LayoutRebuilder
{
    static readonly List<RectTransform> pending = [];

    [KeptState("A scratch buffer, refilled before each use.")]
    static readonly List<RectTransform> running = [];

    static readonly HashSet<RectTransform> doneThisFrame = [];

    /// <summary>True during the layout passes.</summary>
    public static bool IsRebuilding { get; private set; }

    /// <summary>What the next layout pass will update.</summary>
    public static IReadOnlyList<RectTransform> Pending => pending;

    /// <summary>Requests a new layout of a part and of the groups around it.</summary>
    public static void MarkDirty(RectTransform? part)
    {
        if (!part.Exists()) return;
        var root = part;
        while (root.Parent is RectTransform parent && Has<ILayoutGroup>(parent)) root = parent;
        if (root == part && !Has<ILayoutController>(part)) return;
        if (!pending.Contains(root)) pending.Add(root);
    }

    /// <summary>Updates the layout of a part and its children immediately.</summary>
    public static void RebuildNow(RectTransform part)
    {
        if (!part.Exists()) return;
        var wasRebuilding = IsRebuilding;
        IsRebuilding = true;
        try
        {
            for (var axis = 0; axis < 2; axis++)
            {
                Measure(part, axis);
                Place(part, axis);
            }
        }
        catch (Exception error)
        {
            Log.Exception(error, part);
        }

        IsRebuilding = wasRebuilding;
    }

    /// <summary>Lays out a part immediately if it was due in this frame. For callers that need its size now.</summary>
    internal static void RebuildIfPending(RectTransform part)
    {
        if (!IsRebuilding && pending.Remove(part)) RebuildNow(part);
    }

    /// <summary>
    /// Runs all pending layouts, including those that other layouts cause. Each part is laid out once per frame, so no cycle can hold the frame up.
    /// </summary>
    internal static void Run()
    {
        while (TakePending())
        {
            foreach (var part in running)
            {
                doneThisFrame.Add(part);
                if (part.Exists() && part.WorldObject.ActiveInScene) RebuildNow(part);
            }
        }

        doneThisFrame.Clear();
    }

    [ResetState]
    static void Reset()
    {
        pending.Clear();
        doneThisFrame.Clear();
        IsRebuilding = false;
    }

    /// <summary>Takes the next parts to lay out. Outer ones come first, because they may change the size of inner ones.</summary>
    static bool TakePending()
    {
        running.Clear();
        for (var i = pending.Count - 1; i >= 0; i--)
        {
            if (doneThisFrame.Contains(pending[i])) continue;
            running.Add(pending[i]);
            pending.RemoveAt(i);
        }

        running.Sort(static (a, b) => Depth(a) - Depth(b));
        return running.Count > 0;
    }

    /// <summary>Measures a part and all below it. Children come before the groups that add them up.</summary>
    static void Measure(RectTransform part, int axis)
    {
        if (!Has<ILayoutElement>(part)) return;
        for (var i = 0; i < part.ChildCount; i++)
            if (part.Child(i) is RectTransform child)
                Measure(child, axis);

        var components = part.WorldObject.Components;
        for (var i = 0; i < components.Count; i++)
        {
            if (components[i] is not ILayoutElement element || !IsOn(components[i])) continue;
            if (axis == 0)
                element.CalculateHorizontalLayout();
            else
                element.CalculateVerticalLayout();
        }
    }

    /// <summary>Places all parts below one. Groups place their children before those place theirs.</summary>
    static void Place(RectTransform part, int axis)
    {
        if (!Has<ILayoutController>(part)) return;
        Control(part, axis, self: true);
        Control(part, axis, self: false);
        for (var i = 0; i < part.ChildCount; i++)
            if (part.Child(i) is RectTransform child)
                Place(child, axis);
    }

    static void Control(RectTransform part, int axis, bool self)
    {
        var components = part.WorldObject.Components;
        for (var i = 0; i < components.Count; i++)
        {
            if (components[i] is not ILayoutController controller || !IsOn(components[i])) continue;
            if (controller is ILayoutSelfController != self) continue;
            if (axis == 0)
                controller.SetHorizontalLayout();
            else
                controller.SetVerticalLayout();
        }
    }

    static bool Has<T>(Transform part) where T : class
    {
        var components = part.WorldObject.Components;
        for (var i = 0; i < components.Count; i++)
            if (components[i] is T && IsOn(components[i]))
                return true;

        return false;
    }

    static bool IsOn(Component component) => component is not SceneBehaviour { IsOn: false };

    static int Depth(Transform part)
    {
        var depth = 0;
        for (var t = part.Parent; t.Exists(); t = t.Parent) depth++;
        return depth;
    }
}
