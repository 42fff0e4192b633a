using System.Reflection;
using System.Text.RegularExpressions;

namespace Zarn;

/// <summary>
/// Finds names in scripts that nothing defines: global variables, and functions called on a table or an object.
/// What a variable holds is not known before the script runs, so any function of that name counts, in Lua or C#.
/// </summary>
public sealed partial class UnknownNameCheck
{
    /// <summary>Globals that the client sets.</summary>
    static readonly string[] setByClient = [nameof(BattleManager)];

    readonly HashSet<string> globals = [.. setByClient];
    readonly HashSet<string> members = [.. MembersOfClasses()];

    public UnknownNameCheck()
    {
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
            if (!members.Contains(name.Value))
                source.Report(name, $"Nothing has a function \"{name}\".");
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
            .Select(member => member.Name.Split('`')[0]);
    }

    static IEnumerable<string> Names(Regex pattern, string text) => pattern.Matches(text).Select(match => match.Groups["name"].Value);

    /// <summary>The class of a page is a global too.</summary>
    [GeneratedRegex("""(?::extend\s*\(?\s*['"])(?<name>\w+)""")]
    static partial Regex PageClass { get; }

    /// <summary>Whatever is declared as a function, assigned, or read without a call, as optional functions are before they are called.</summary>
    [GeneratedRegex(@"\bfunction\s+(?:\w+[.:])+(?<name>\w+)|\b(?<name>\w+)\s*(?:,|=(?!=))|\.(?<name>\w+)\b(?! ?[({])")]
    static partial Regex Definition { get; }

    [GeneratedRegex("""\[\s*['"](?<name>\w+)['"]\s*\]\s*=(?!=)""")]
    static partial Regex QuotedKey { get; }

    /// <summary>Matches a call and captures its name. A suffix such as "_2", which tells generic classes with the same name apart, is left out.</summary>
    [GeneratedRegex(@"(?<!\.)[.:](?<name>[A-Za-z_]\w*?)(?:_\d)? ?[({]")]
    static partial Regex Call { get; }
}
