/*
 * Reads a folder's tag patterns once, when constructed, and then matches each path against them; a
 * missing or unreadable file leaves every path without tags.
 */
using System.IO.Enumeration;

namespace OrrinEngine;

/// <summary>Which files carry which tag: <c>tags.json</c> has a list of patterns for each; one with '!' takes files out again.</summary>
sealed class AssetTags
{
    public const string FileName = "tags.json";

    readonly Dictionary<string, List<string>> patterns;

    public AssetTags(string folder)
    {
        var location = Path.Combine(folder, FileName);
        try
        {
            patterns = File.Exists(location) ? Json.To<Dictionary<string, List<string>>>(File.ReadAllText(location)) ?? [] : [];
        }
        catch (Exception error)
        {
            Log.Error($"{FileName}: {error.Message}");
            patterns = [];
        }
    }

    public IReadOnlyList<string> Of(string path) => [.. patterns.Where(tag => IsMeant(tag.Value, path)).Select(tag => tag.Key)];

    static bool IsMeant(List<string> patterns, string path)
    {
        var last = patterns.FindLast(pattern => FileSystemName.MatchesSimpleExpression(pattern.TrimStart('!'), path));
        return last != null && last[0] != '!';
    }
}
