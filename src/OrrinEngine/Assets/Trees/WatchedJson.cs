using System.Text.Json;

namespace OrrinEngine;

/// <summary>
/// Checks a JSON file that the program reads without a schema. <see cref="Root"/> gives the same dictionaries as <see cref="Json.Parse"/>, but
/// remembers which members were asked for. The others are reported as typing mistakes.
/// </summary>
public sealed class WatchedJson
{
    readonly FileReading reading;
    readonly List<Names> objects = [];
    ContentNode place; // looked up last

    public WatchedJson(AssetFile file)
    {
        reading = new FileReading(file);
        place = reading.Root;
        Root = Read(reading.Root);
    }

    public object? Root { get; }

    /// <summary>Reports a mistake at the place in the file that was looked up last.</summary>
    public void Report(string mistake) => reading.Report(place, mistake);

    /// <summary>Reports all members that the program never asked for. Names that begin with two slashes are comments.</summary>
    public void ReportUnknown()
    {
        foreach (var member in objects.SelectMany(names => names.Unknown).Where(member => !member.Name.StartsWith("//", StringComparison.Ordinal)))
            reading.Report(member, $"\"{member.Name}\" is unknown.");
    }

    object? Read(ContentNode node) => node.Kind switch
    {
        JsonTokenType.StartObject => ReadObject(node),
        JsonTokenType.StartArray => node.Items.ConvertAll(Read),
        JsonTokenType.String => node.Text,
        JsonTokenType.Number => node.Integer ?? (object)node.Number,
        JsonTokenType.Null => null,
        _ => node.Kind == JsonTokenType.True,
    };

    Dictionary<string, object?> ReadObject(ContentNode node)
    {
        var names = new Names(this, node);
        var members = new Dictionary<string, object?>(names);
        foreach (var member in node.Items) members[member.Name] = Read(member);
        names.IsWatching = true;
        objects.Add(names);
        return members;
    }

    /// <summary>Records which names are looked up: a dictionary asks its comparer for the hash of each one.</summary>
    sealed class Names(WatchedJson json, ContentNode node) : IEqualityComparer<string>
    {
        readonly HashSet<string> asked = [];

        public bool IsWatching { get; set; }

        public IEnumerable<ContentNode> Unknown => asked.Count == 0 ? [] : node.Items.Where(member => !asked.Contains(member.Name));

        public bool Equals(string? x, string? y) => x == y;

        public int GetHashCode(string name)
        {
            if (IsWatching)
            {
                asked.Add(name);
                json.place = node[name] ?? node;
            }

            return name.GetHashCode();
        }
    }
}
