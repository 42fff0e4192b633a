using System.Text.RegularExpressions;
using UIBinding;

namespace Zarn;

/// <summary>
/// Compares a Lua page with its template without running it. Each name in a binding's path has to occur in the page's script, in a
/// module that this requires, or after "model." in any script; and each <c>model.Name = …</c> needs a binding that shows it.
/// </summary>
public sealed partial class BindingPathCheck
{
    /// <summary>Properties that every list provides.</summary>
    static readonly string[] builtIn = ["Value", "Count"];

    Dictionary<string, LuaSource> Scripts => field ??= Assets.Package.Files.Where(file => file.Ending == ".lua")
        .ToDictionary(file => file.Key[..^".lua".Length], file => new LuaSource(file), StringComparer.OrdinalIgnoreCase);

    string[] SetAnywhere => field ??= [.. Scripts.Values.SelectMany(script => Names(ModelAssignment, script.Code))];

    public void Check(AssetFile file)
    {
        if (file.Key != $"page.{file.Name}.lua" || Template(file.Name).OrNull() is not { } page || !page.GetComponent<LuaPage>().Exists()) return;
        var modules = ModulesOf($"page.{file.Name}");
        var paths = new PathCollector([.. modules.SelectMany(module => Names(Literal, module.Text))]).Collect(page);

        HashSet<string> known = [.. builtIn, .. SetAnywhere, .. modules.SelectMany(module => Names(Identifier, module.Code))];
        foreach (var path in paths)
            if (Array.Find(path.Split('/', '.'), name => name != "" && !known.Contains(name)) is { } unknown)
                ReportInTemplate(file, path, $"The script of {file.Name} has no \"{unknown}\".");

        var shown = paths.Select(path => path.TrimStart('/').Split('.')[0]).ToHashSet();
        var source = new LuaSource(file);
        foreach (var name in ModelAssignment.Matches(source.Code).Select(match => match.Groups["name"]))
            if (!shown.Contains(name.Value))
                source.Report(name, $"No binding of {file.Name} shows \"{name}\". Names that are not for bindings begin in lower case.");
    }

    static WorldObject? Template(string? name) => Assets.Has($"ui_prefab_{name}") ? Loader.UIPrefabLoader(name!) : null;

    static IEnumerable<string> Names(Regex pattern, string text) => pattern.Matches(text).Select(match => match.Groups["name"].Value);

    /// <summary>Reports a mistake in a template. Loaded templates do not know their lines, so it looks for the path in their files.</summary>
    static void ReportInTemplate(AssetFile script, string path, string mistake)
    {
        var places =
            from template in Assets.Package.Files
            where template.Key.StartsWith("ui_prefab_", StringComparison.OrdinalIgnoreCase)
            orderby template.Name != script.Name
            let line = Array.FindIndex(template.ReadText().Split('\n'), text => text.Contains($"\"{path}\"") && text.Contains("Binding"))
            where line >= 0
            select new ContentMistake(template.Path, line + 1, mistake);
        script.Mistakes.Add(places.DefaultIfEmpty(new ContentMistake(script.Path, 0, mistake)).First());
    }

    /// <summary>A page's module and those that it requires. Only other page modules are followed further.</summary>
    List<LuaSource> ModulesOf(string page)
    {
        List<string> names = [page];
        for (var i = 0; i < names.Count; i++)
            if (names[i].StartsWith("page.", StringComparison.Ordinal))
                names.AddRange([.. Names(ScriptNameCheck.Require, Scripts[names[i]].Text).Where(Scripts.ContainsKey).Except(names)]);

        return names.ConvertAll(name => Scripts[name]);
    }

    [GeneratedRegex(@"\bmodel\.(?<name>[A-Z]\w*)(?=(?:, *[\w.]+)* *=[^=])")]
    static partial Regex ModelAssignment { get; }

    [GeneratedRegex(@"\b(?<name>[A-Z]\w*)")]
    static partial Regex Identifier { get; }

    [GeneratedRegex("""['"](?<name>\w+)['"]""")]
    static partial Regex Literal { get; }

    /// <summary>Gathers the paths that lead to a page's model or to its items.</summary>
    /// <param name="literals">The script's strings, among which are the templates that it may name.</param>
    sealed class PathCollector(HashSet<string> literals)
    {
        readonly HashSet<WorldObject> seen = [];
        readonly HashSet<string> paths = [];

        public HashSet<string> Collect(WorldObject? root)
        {
            if (!root.Exists() || !seen.Add(root)) return paths;
            foreach (var component in root.Components)
            {
                paths.UnionWith(PathsOf(component).Where(path => path != ""));
                foreach (var template in TemplatesOf(component)) Collect(template);
            }

            for (var i = 0; i < root.Transform.ChildCount; i++)
                if (!root.Transform.Child(i).GetComponent<ModelView>().Exists())
                    Collect(root.Transform.Child(i).WorldObject);

            return paths;
        }

        static IEnumerable<string> PathsOf(Component component) => component switch
        {
            LuaBindingBase declaration => declaration.Commands,
            MultiTextBinding text => text.Paths,
            BaseBinding => from member in StoredMember.Of(component.GetType())
                           where member.Name is "Path" or "Path1" or "Path2" or "MinPath" or "MaxPath" or "FinishCallBack" or "iconPath"
                           select (string)member.Get(component)!,
            _ => [],
        };

        IEnumerable<WorldObject?> TemplatesOf(Component component) => component switch
        {
            VistaItemCollectionBinding list => [list.Template, Template(list.TemplatePath)],
            VistaOddEvenItemCollectionBinding list => [Template(list.oddTemplate), Template(list.evenTemplate)],
            LoopItemWrapper list => [list.Template],
            GridItemBinding => [component.GetComponent<ZarnGUI.GridLayoutContainer>().OrNull()?.Template.OrNull()?.WorldObject],
            ActivePrefabLoaderBinding loader => [loader.Prefab],
            LuaPrefabBinding loader => [loader.Prefab, Template(loader.PrefabPath)],
            PrefabLoaderBinding loader => literals.Select(name => Template(loader.Format.Replace("{0}", name))).Where(part => part.Exists() && !part.GetComponent<RootModelView>().Exists()),
            _ => [],
        };
    }
}
