/*
 * Registers components for drawing, with renderers in one list, cameras in another, and those that
 * override OnWillDraw also among the watchers. Add and Remove must be paired, since a renderer
 * carries its own list position in StageIndex.
 */
namespace OrrinEngine;

/// <summary>The enabled cameras, renderers and other components that take part in drawing.</summary>
static class Stage
{
    static readonly List<Renderer> renderers = new(4096);
    static readonly Comparison<Camera> byDepth = static (a, b) =>
        a.Depth != b.Depth ? a.Depth.CompareTo(b.Depth) : a.InstanceId.CompareTo(b.InstanceId);

    /// <summary>
    /// The span looks straight into the list, so don't add or remove renderers while using it.
    /// </summary>
    public static ReadOnlySpan<Renderer> Renderers => System.Runtime.InteropServices.CollectionsMarshal.AsSpan(renderers);

    public static List<Camera> Cameras { get; } = [];

    /// <summary>Components that are notified before their object's renderer is drawn.</summary>
    public static List<SceneBehaviour> Watchers { get; } = [];

    public static void Add(SceneBehaviour behaviour)
    {
        switch (behaviour)
        {
            case Renderer renderer:
                renderer.StageIndex = renderers.Count;
                renderers.Add(renderer);
                break;
            case Camera camera:
                Cameras.Add(camera);
                break;
        }

        if (behaviour.Callbacks.Overrides(nameof(SceneBehaviour.OnWillDraw))) Watchers.Add(behaviour);
    }

    public static void Remove(SceneBehaviour behaviour)
    {
        switch (behaviour)
        {
            case Renderer { StageIndex: >= 0 } renderer:
                // The last renderer fills the gap, which avoids a search and a shift but changes
                // the order. With five renderers, removing index 1 moves index 4 there.
                var last = renderers[^1];
                (renderers[renderer.StageIndex], last.StageIndex) = (last, renderer.StageIndex);
                renderers.RemoveAt(renderers.Count - 1);
                // This comes after the swap, because the removed renderer may itself be the last.
                renderer.StageIndex = -1;
                break;
            case Camera camera:
                Cameras.Remove(camera);
                break;
        }

        if (behaviour.Callbacks.Overrides(nameof(SceneBehaviour.OnWillDraw))) Watchers.Remove(behaviour);
    }

    /// <summary>
    /// Sort isn't stable, so InstanceId settles equal depths.
    /// </summary>
    public static void SortCameras() => Cameras.Sort(byDepth);

    [ResetState]
    static void Reset()
    {
        renderers.Clear();
        Cameras.Clear();
        Watchers.Clear();
    }
}
