namespace OrrinEngine;

/// <summary>Reads every file of the program's content and names what is wrong in it.</summary>
public static class ContentCheck
{
    /// <summary>Prints each mistake with its file and line. The exit code is 1 when there is any.</summary>
    /// <param name="neededKeys">What the program can't do without.</param>
    /// <param name="rules">The program's own: they get every file that the engine finds in order, and report what they find.</param>
    public static int Run(IEnumerable<string> neededKeys, params Action<AssetFile>[] rules)
    {
        Engine.Reset();
        Log.IsSilent = true; // what follows says it all
        var mistakes = (List<ContentMistake>)[.. Find("package", Assets.Package.Active, rules), .. Find("resources", Assets.Resources, rules)];
        mistakes.AddRange(neededKeys.Where(key => !Assets.Has(key)).Select(key => new ContentMistake("package", 0, $"No file has the key \"{key}\".")));
        foreach (var mistake in mistakes) Console.WriteLine($"content/{mistake}");
        Console.WriteLine(mistakes.Count == 0 ? "The content is in order." : $"{mistakes.Count} mistakes.");
        return mistakes.Count == 0 ? 0 : 1;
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

    /// <summary>Data names its class and templates have parts. All other JSON is text for whoever loads it.</summary>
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

    /// <summary>Gives away a template whose "components" is mistyped.</summary>
    static bool ListsComponents(ContentNode member) => member.Items.Exists(item => item["is"] != null);
}
