using System.Globalization;
using System.Text.RegularExpressions;

namespace Zarn;

/// <summary>Finds names of assets that don't exist: literal ones in scripts, and the clips in the sound table.</summary>
public static class AssetNameCheck
{
    const string Sounds = "audio_";

    /// <summary>Functions whose first argument names an asset, and how the keys of those assets begin.</summary>
    static readonly (string Functions, string Prefix)[] loaders =
    [
        (@"luaPageMgr:\w+|\bUIPrefabLoader", "ui_prefab_"),
        (@"\bGuide\.play|\bAudioClipLoader", Sounds),
        (@"\bMapPrefabLoader", "map_prefab_"),
        (@"\bLoadSceneAsync", "scene_"),
        (@"\bPrefabLoader", ""),
    ];

    static readonly (Regex Call, string Prefix)[] calls =
        [.. loaders.Select(loader => (new Regex($"""(?:{loader.Functions})\(['"](?<name>[^'"\n]+)['"]\s*[,)]"""), loader.Prefix))];

    public static void Check(AssetFile file)
    {
        if (file.Ending == ".lua") CheckScript(new LuaSource(file));
        if (file.Key.Equals("audio_AudioConfig", StringComparison.OrdinalIgnoreCase)) CheckSounds(new WatchedJson(file));
    }

    static void CheckScript(LuaSource script)
    {
        foreach (var (call, prefix) in calls)
            foreach (var name in call.Matches(script.Text).Select(match => match.Groups["name"]))
                if (!Assets.Has(prefix + name))
                    script.Report(name, $"There is no \"{prefix}{name}\".");
    }

    static void CheckSounds(WatchedJson json)
    {
        if (json.Root is not Dictionary<string, object?> table) return;
        foreach (var id in table.Keys.Where(id => !id.StartsWith("//", StringComparison.Ordinal)))
        {
            var parts = ValueText.Of(table[id]).Split(',');
            if (parts[0] != UnitsAudioHelper.Silence && !Assets.Has(Sounds + parts[0])) json.Report($"There is no \"{Sounds}{parts[0]}\".");
            if (parts.Length > 1 && !float.TryParse(parts[1], CultureInfo.InvariantCulture, out _)) json.Report($"\"{parts[1]}\" is no volume.");
        }
    }
}
