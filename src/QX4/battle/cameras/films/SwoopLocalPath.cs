namespace Zarn;

/// <summary>A named path of objects. It follows them when they move.</summary>
public class SwoopLocalPath : SceneBehaviour
{
    static readonly Dictionary<string, SwoopLocalPath> paths = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>The path's name, case-insensitive. If two enabled paths have the same name, the first one counts.</summary>
    [Stored] public string pathName = "";

    [Stored] public List<WorldObject> nodes = [];

    /// <summary>The current world positions of a path's nodes. If no enabled path has this name, the result is null and a line is logged.</summary>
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
