using System.Text.RegularExpressions;

namespace Zarn;

/// <summary>
/// Finds misspelt names in scripts without running them: <c>CS.</c> paths, required modules, and the parts that a page's
/// script looks up in its template. Names that a script computes are not checked.
/// </summary>
public static partial class ScriptNameCheck
{
    public static void Check(AssetFile file)
    {
        if (file.Ending != ".lua") return;
        var source = new LuaSource(file);
        if (string.IsNullOrWhiteSpace(source.Code)) file.Report(1, "The script is empty.");
        CheckClasses(source);
        CheckModules(source);
        if (file.Key == $"page.{file.Name}.lua" && Assets.Has($"ui_prefab_{file.Name}")) CheckParts(source, file.Name);
    }

    /// <summary>
    /// Checks the names of classes, including those behind file-level aliases: after <c>local UI = CS.OrrinEngine</c> it checks <c>UI.Text</c>.
    /// </summary>
    static void CheckClasses(LuaSource source)
    {
        var aliases = new Dictionary<string, string> { ["CS"] = "" };
        foreach (Match local in FileLocal.Matches(source.Code))
            foreach (var (name, value) in local.Groups["name"].Captures.Zip(local.Groups["value"].Captures))
                if (Resolve(value.Value) is { } path)
                    aliases[name.Value] = path;

        foreach (Match use in DottedName.Matches(source.Code))
            if (Resolve(use.Value) is { } path && ZR_LunoGenConfig.Classes.FindMistake(path) is { } mistake)
                source.Report(use, mistake);

        string? Resolve(string dotted)
        {
            var first = dotted.Split('.')[0];
            return aliases.TryGetValue(first, out var path) ? (path + dotted[first.Length..]).TrimStart('.') : null;
        }
    }

    static void CheckModules(LuaSource source)
    {
        foreach (var module in Require.Matches(source.Text).Select(match => match.Groups["name"]))
            if (module.Value != LunoEnvManager.JsonModule && !Assets.Has($"{module}.lua") && !Assets.HasBuiltIn($"luno/{module}"))
                source.Report(module, $"There is no module \"{module}\".");
    }

    static void CheckParts(LuaSource source, string page)
    {
        using var template = Assets.Load<WorldObject>($"ui_prefab_{page}");
        if (!template.Asset.Exists()) return;
        foreach (var part in PartLookUp.Matches(source.Text).Select(match => match.Groups["name"]))
            if (!LuaPage.FindBelow(template.Asset.Transform, part.Value).Exists())
                source.Report(part, $"The template {page} has no part \"{part}\".");
    }

    [GeneratedRegex(@"^local (?<name>\w+)(?:, (?<name>\w+))* = (?<value>[\w.]+)(?:, (?<value>[\w.]+))* *$", RegexOptions.Multiline)]
    static partial Regex FileLocal { get; }

    [GeneratedRegex(@"(?<![\w:]|[^.]\.)[A-Za-z_]\w*(?:\.[A-Za-z_]\w*)+")]
    static partial Regex DottedName { get; }

    [GeneratedRegex("""\brequire\s*\(?\s*['"](?<name>[\w.]+)['"](?!\s*\.\.)""")]
    internal static partial Regex Require { get; }

    [GeneratedRegex("""\bself(?:\.Host:(?:Find|Part)|:(?:OnClick|Text|SetText|SetActive|SetBar|Add))\(['"](?<name>[^'"]+)['"]\s*[,)]""")]
    static partial Regex PartLookUp { get; }
}
