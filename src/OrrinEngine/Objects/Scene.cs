using System.Runtime.InteropServices;

namespace OrrinEngine;

/// <summary>A set of root objects that are loaded and unloaded together.</summary>
public sealed class Scene(string name)
{
    /// <summary>How often tear-down code may make new objects that have tear-down code of their own.</summary>
    const int Rounds = 10;

    readonly List<WorldObject> roots = [];

    public string Name { get; } = name;

    public bool IsLoaded { get; internal set; }

    public ReadOnlySpan<WorldObject> Roots => CollectionsMarshal.AsSpan(roots);

    /// <summary>True once tear-down code has created new objects too many times. Further ones stay inactive.</summary>
    internal bool IsClosed { get; private set; }

    internal void Add(WorldObject root) => roots.Add(root);

    internal void Remove(WorldObject root) => roots.Remove(root);

    internal int IndexOf(WorldObject root) => roots.IndexOf(root);

    internal void Move(WorldObject root, int index)
    {
        roots.Remove(root);
        roots.Insert(Math.Clamp(index, 0, roots.Count), root);
    }

    /// <summary>Destroys all objects, including those made meanwhile. Tear-down code may ask for a manager, even two that ask for each other.</summary>
    internal void DestroyAll()
    {
        for (var round = 0; round <= Rounds && roots.Count > 0; round++)
        {
            IsClosed |= round >= Rounds - 1;
            foreach (var root in roots.ToArray())
                if (root.HomeScene == this)
                    Lifecycle.Destroy(root);
        }
    }
}
