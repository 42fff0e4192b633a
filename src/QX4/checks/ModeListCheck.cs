using System.Text.RegularExpressions;

namespace Zarn;

/// <summary>Checks the entries of <c>battle/Modes.lua</c>: the files and texts that belong to each, and that the name of each member is one that scripts read.</summary>
public static partial class ModeListCheck
{
    const string Module = "battle.Modes";

    public static void Check(AssetFile file)
    {
        if (file.Key != $"{Module}.lua") return;

        using var env = LunoEnvManager.CreateLuaEnv();
        using var rows = (LuaTable)env.Run($"return require('{Module}').rows")[0]!; // before any report, because loading a file forgets its mistakes
        var source = new LuaSource(file);
        CheckMembers(source);
        for (var i = 1; i <= rows.Length; i++)
        {
            using var row = rows.Get<LuaTable>(i)!;
            for (var place = 1; place <= row.Length; place++)
            {
                using var entry = row.Get<LuaTable>(place)!;
                if (entry.Get<string>("name") is not { } name)
                {
                    file.Report(0, $"Entry {place} of row {i} has no name.");
                    continue;
                }

                var mention = Regex.Match(source.Text, $"""['"]{Regex.Escape(name)}['"]""");
                foreach (var gap in GapsOf(entry, name)) source.Report(mention, $"The mode \"{name}\" {gap}");
            }
        }
    }

    static void CheckMembers(LuaSource source)
    {
        var readers = Assets.Package.Files.Where(other => other.Ending == ".lua").Select(other => new LuaSource(other)).Where(script => script.Text.Contains($"'{Module}'"));
        var read = readers.Append(source).SelectMany(script => Read.Matches(script.Code)).Select(match => match.Groups["name"].Value).ToHashSet();
        foreach (var name in Member.Matches(source.Code).Select(match => match.Groups["name"]))
            if (!read.Contains(name.Value))
                source.Report(name, $"No script reads \"{name}\" of a mode's entry.");
    }

    static IEnumerable<string> GapsOf(LuaTable entry, string name)
    {
        if (entry.Get<object>("mode") == null) yield return "names no game mode.";
        foreach (var key in KeysOf(entry, name))
            if (!Assets.Has(key))
                yield return $"needs \"{key}\".";

        foreach (var text in new[] { name, $"{name}Story" })
            if (!TextKeyCheck.Has(text))
                yield return $"needs the text \"{text}\".";
    }

    static IEnumerable<string> KeysOf(LuaTable entry, string name)
    {
        yield return $"battle.modes.{entry.Get<string>("script") ?? name}.lua";
        yield return $"ui_texture_flight_{name}";
        if (entry.Get<string>("page") is { } page) yield return $"page.{page}.lua";
    }

    [GeneratedRegex(@"\.(?<name>\w+)")]
    static partial Regex Read { get; }

    [GeneratedRegex(@"[{,]\s*(?<name>\w+)\s*=(?!=)")]
    static partial Regex Member { get; }
}
