namespace OrrinEngine;

/// <summary>Reads every content file of the program and lists the mistakes in them.</summary>
public static class ContentCheck
{
    /// <summary>Resets the engine and finds all mistakes in the content. Their file names start with "content/".</summary>
    /// <param name="neededKeys">Keys that the program can't do without.</param>
    /// <param name="rules">The program's own checks: they get every file that the engine finds in order, and report to it.</param>
    public static List<ContentMistake> FindAll(IEnumerable<string> neededKeys, params Action<AssetFile>[] rules)
    {
        Engine.Reset();
        Log.IsSilent = true; // the result says it all
        return
        [
            .. Find("content/package", Assets.Package.Active, rules),
            .. Find("content/resources", Assets.Resources, rules),
            .. neededKeys.Where(key => !Assets.Has(key)).Select(key => new ContentMistake("content/package", 0, $"No file has the key \"{key}\".")),
        ];
    }

    internal static IEnumerable<ContentMistake> Find(string folder, ContentList list, params Action<AssetFile>[] rules)
    {
        var clashes = list.Clashes.Select(pair => new ContentMistake(pair.Second.Path, 0, $"It has the same key as {pair.First}."));
        return clashes.Concat(list.Files.SelectMany(file => Find(file, rules))).Select(mistake => mistake with { File = $"{folder}/{mistake.File}" });
    }

    static List<ContentMistake> Find(AssetFile file, Action<AssetFile>[] rules)
    {
        var found = new List<ContentMistake>();
        foreach (var read in ReadingsOf(file)) Try(read);
        if (found.Count == 0)
            foreach (var rule in rules)
                Try(() => rule(file));

        return [.. found.Distinct()]; // a picture has several readers

        void Try(Action read)
        {
            file.Mistakes.Clear();
            try
            {
                read();
            }
            catch (Exception error)
            {
                file.Report(error);
            }

            found.AddRange(file.Mistakes);
        }
    }

    static IEnumerable<Action> ReadingsOf(AssetFile file) => file.Ending switch
    {
        ".json" => [() => ReadJson(file)],
        ".lua" => [() => LuaSyntax.Check(file)],
        _ => AssetReaders.For(file.Ending).Select(reader => (Action)(() => reader.TryRead(file, isComplete: true))),
    };

    /// <summary>Reads data, templates and scenes. All other JSON files are plain text assets.</summary>
    static void ReadJson(AssetFile file)
    {
        var root = new FileReading(file).Root;
        if (file.Path.StartsWith("scene/", StringComparison.OrdinalIgnoreCase))
            TreeReader.ReadScene(file);
        else if (root["is"] != null)
            DataReader.ReadData(file);
        else if (root["components"] != null || root["children"] != null || root["template"] != null || root.Items.Exists(ListsComponents))
            TreeReader.ReadTemplate(file);
    }

    /// <summary>True for a list of components. It reveals a template whose "components" is mistyped.</summary>
    static bool ListsComponents(ContentNode member) => member.Items.Exists(item => item["is"] != null);
}
