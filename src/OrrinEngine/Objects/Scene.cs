using System.Runtime.InteropServices;

namespace OrrinEngine;

/// <summary>A set of root objects that come and go together.</summary>
public sealed class Scene(string name)
{
    readonly List<WorldObject> roots = [];

    public string Name { get; } = name;

    public bool IsLoaded { get; internal set; }

    public ReadOnlySpan<WorldObject> Roots => CollectionsMarshal.AsSpan(roots);

    internal void Add(WorldObject root) => roots.Add(root);

    internal void Remove(WorldObject root) => roots.Remove(root);

    internal int IndexOf(WorldObject root) => roots.IndexOf(root);

    internal void Move(WorldObject root, int index)
    {
        roots.Remove(root);
        roots.Insert(Math.Clamp(index, 0, roots.Count), root);
    }

    internal void DestroyAll()
    {
        while (roots.Count > 0) Lifecycle.Destroy(roots[0]);
    }
}
