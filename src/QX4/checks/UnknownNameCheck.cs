using System.Reflection;
using System.Text.RegularExpressions;

namespace Zarn;

/// <summary>
/// Finds names in scripts that nothing defines: global variables, functions called on a table or an object, and misspelt fields.
/// What a variable holds is not known before the script runs, so any member of that name counts, in Lua or C#.
/// </summary>
public sealed partial class UnknownNameCheck
{
    const int ShortestWord = 5; // shorter ones are too often alike

    /// <summary>Globals that the client sets.</summary>
    static readonly string[] setByClient = [nameof(BattleManager)];

    readonly HashSet<string> globals = [.. setByClient];
    readonly HashSet<string> members = [.. MembersOfClasses()];
    readonly HashSet<string> readMembers; // by scripts or by the client

    public UnknownNameCheck()
    {
        readMembers = [.. members];
        using var env = LunoEnvManager.CreateLuaEnv();
        globals.UnionWith(NamesIn(env, "_G"));
        foreach (var library in globals.Append($"require('{LunoEnvManager.JsonModule}')").ToArray()) members.UnionWith(NamesIn(env, library));

        foreach (var file in Assets.Package.Files.Where(file => file.Ending == ".lua"))
        {
            var script = new LuaSource(file);
            globals.UnionWith(GlobalsIn(file).Where(use => use.IsAssigned).Select(use => use.Name));
            globals.UnionWith(Names(PageClass, script.Text));
            members.UnionWith(Names(Definition, script.Code));
            members.UnionWith(Names(QuotedKey, script.Text));
            readMembers.UnionWith(Names(FieldRead, script.Code));
        }
    }

    public void Check(AssetFile file)
    {
        if (file.Ending != ".lua") return;
        foreach (var use in LuaGlobals.In(file.ReadBytes()))
            if (!globals.Contains(use.Name))
                file.Report(use.Line, $"Nothing defines \"{use.Name}\".");

        var source = new LuaSource(file);
        foreach (var name in Call.Matches(source.Code).Select(match => match.Groups["name"]))
            if (!members.Contains(name.Value) && !readMembers.Contains(name.Value)) // optional functions are read before they are called
                source.Report(name, $"Nothing has a function \"{name}\".");

        ReportMisspelt(source, FieldRead, members, "sets");
        ReportMisspelt(source, FieldWrite, readMembers, "reads");
    }

    /// <summary>Servers and packages have fields that no script sets, so an unknown name counts as a mistake only when it looks like a known one.</summary>
    static void ReportMisspelt(LuaSource source, Regex fields, HashSet<string> known, string use)
    {
        foreach (var field in fields.Matches(source.Code).Select(match => match.Groups["name"]))
            if (!known.Contains(field.Value) && known.FirstOrDefault(name => IsMistypedFor(field.Value, name)) is { } meant)
                source.Report(field, $"Nothing {use} \"{field}\". Is it \"{meant}\"?");
    }

    /// <summary>True if one letter is missing or too many, or two have changed places. One wrong letter often makes another word, and so do a plural and a past tense.</summary>
    static bool IsMistypedFor(string name, string known)
    {
        var (longer, shorter) = name.Length > known.Length ? (name, known) : (known, name);
        if (shorter.Length < ShortestWord || longer.Length > shorter.Length + 1 || longer == shorter + "s" || longer == shorter + "d") return false;

        var start = longer.AsSpan().CommonPrefixLength(shorter);
        if (longer.Length > shorter.Length) return longer.AsSpan(start + 1).SequenceEqual(shorter.AsSpan(start));
        return start + 1 < name.Length && (name[start], name[start + 1]) == (known[start + 1], known[start]) && name.AsSpan(start + 2).SequenceEqual(known.AsSpan(start + 2));
    }

    /// <summary>None for a script with a syntax error, which the engine's own check reports.</summary>
    static IEnumerable<LuaGlobals.Use> GlobalsIn(AssetFile file)
    {
        try
        {
            return LuaGlobals.In(file.ReadBytes());
        }
        catch (LuaException)
        {
            return [];
        }
    }

    static IEnumerable<string> NamesIn(LuaEnv env, string table) =>
        env.Run($"local names = {{}} for name in pairs(type({table}) == 'table' and {table} or {{}}) do names[#names + 1] = name end return table.unpack(names)").OfType<string>();

    static IEnumerable<string> MembersOfClasses()
    {
        var ours = new[] { typeof(Engine).Assembly, typeof(UnknownNameCheck).Assembly };
        var types = ours.SelectMany(assembly => assembly.GetTypes()).ToArray();
        const BindingFlags declared = BindingFlags.Public | BindingFlags.Instance | BindingFlags.Static | BindingFlags.DeclaredOnly;
        return types.SelectMany(type => type.GetMembers(declared))
            .Concat(ZR_LunoGenConfig.Classes.Types.Where(type => !ours.Contains(type.Assembly)).SelectMany(type => type.GetMembers()))
            .Concat(ZR_LunoGenConfig.Classes.Types)
            .Select(member => member.Name.Split('`')[0])
            .Concat(types.SelectMany(type => type.Namespace?.Split('.') ?? []));
    }

    static IEnumerable<string> Names(Regex pattern, string text) => pattern.Matches(text).Select(match => match.Groups["name"].Value);

    /// <summary>The class of a page is a global too.</summary>
    [GeneratedRegex("""(?::extend\s*\(?\s*['"])(?<name>\w+)""")]
    static partial Regex PageClass { get; }

    /// <summary>Whatever is declared as a function or assigned, alone or in a list.</summary>
    [GeneratedRegex(@"\bfunction\s+(?:\w+[.:])+(?<name>\w+)|\b(?<name>\w+)(?=\s*(?:,\s*[\w.[\]]+\s*)*=(?!=))")]
    static partial Regex Definition { get; }

    [GeneratedRegex(@"(?<!\.)\.(?<name>[A-Za-z_]\w*)\b(?! ?[({]|(?:\s*,\s*[\w.]+)*\s*=(?!=))")]
    static partial Regex FieldRead { get; }

    /// <summary>An assignment to a field, or a named value in a table, such as the arguments of a function. The names of a page's model are for its template.</summary>
    [GeneratedRegex(@"(?:(?<=[{,]\s*)(?<name>[a-z]\w*)|(?<!\bmodel)\.(?<name>[A-Za-z]\w*))\s*=(?!=)")]
    static partial Regex FieldWrite { get; }

    [GeneratedRegex("""\[\s*['"](?<name>\w+)['"]\s*\]\s*=(?!=)""")]
    static partial Regex QuotedKey { get; }

    /// <summary>Matches a call and captures its name. A suffix such as "_2", which tells generic classes with the same name apart, is left out.</summary>
    [GeneratedRegex(@"(?<!\.)[.:](?<name>[A-Za-z_]\w*?)(?:_\d)? ?[({]")]
    static partial Regex Call { get; }
}
