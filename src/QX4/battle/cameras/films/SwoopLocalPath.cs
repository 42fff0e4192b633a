namespace Zarn;

/// <summary>Publishes a path by name. Its nodes are objects, so the path follows them when they move.</summary>
public class SwoopLocalPath : SceneBehaviour
{
    static readonly Dictionary<string, SwoopLocalPath> paths = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>Case does not matter. Of two enabled paths with one name, the first counts.</summary>
    [Stored] public string pathName = "";

    [Stored] public List<WorldObject> nodes = [];

    /// <summary>The present world positions of a path's nodes; null, and a line in the log, when no enabled path has the name.</summary>
    public static Vector3[]? GetPath(string requestedName)
    {
        if (paths.TryGetValue(requestedName, out var path)) return [.. path.nodes.Select(node => node.Transform.Position)];
        Log.Warning("No path with that name exists! Are you sure you wrote it correctly?");
        return null;
    }

    protected override void OnEnabled() => paths.TryAdd(pathName, this);

    protected override void OnDisabled()
    {
        if (paths.GetValueOrDefault(pathName) == this) paths.Remove(pathName);
    }

    [ResetState]
    static void Reset() => paths.Clear();
}
