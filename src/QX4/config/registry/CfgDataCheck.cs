namespace Zarn;

/// <summary>Loads all config tables for the content check. It reports errors, invalid values, members that no table reads, and missing ones.</summary>
public static class CfgDataCheck
{
    const string KeyPrefix = "config_";

    static readonly Type[] tables =
        [.. typeof(TextCfgData).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(TextCfgData)) && !type.IsAbstract)];

    /// <summary>Asset keys of all files that config tables read.</summary>
    public static IEnumerable<string> Keys => NewTables().SelectMany(table => table.FileNames).Select(name => KeyPrefix + name);

    public static void Check(AssetFile file)
    {
        if (!file.Key.StartsWith(KeyPrefix, StringComparison.OrdinalIgnoreCase)) return;
        if (NewTables().FirstOrDefault(table => table.FileNames.Contains(file.Name, StringComparer.OrdinalIgnoreCase)) is not { } table) return;

        var json = new WatchedJson(file);
        if (json.Root is not Dictionary<string, object?>) json.Report("The table is no JSON object.");
        else Read(table, file.ReadText(), json);

        if (file.Mistakes.Count > 0) return;
        foreach (var gap in table.FindGaps()) file.Report(0, gap);
    }

    static IEnumerable<TextCfgData> NewTables() => tables.Select(type => (TextCfgData)Activator.CreateInstance(type)!);

    static void Read(TextCfgData table, string text, WatchedJson json)
    {
        var isOther = false; // a table may read several files: the mistakes of the others are theirs
        table.Parser = content =>
        {
            isOther = content != null && content != text;
            return isOther ? Json.Parse(content) : content == null ? null : json.Root;
        };

        Log.Written += Note;
        Lenient.Forgave += Report;
        try
        {
            table.Load(text);
            json.ReportUnknown();
        }
        catch (Exception error)
        {
            Report(error.Message);
        }
        finally
        {
            Log.Written -= Note;
            Lenient.Forgave -= Report;
        }

        void Note(LogLevel level, string line)
        {
            if (level >= LogLevel.Warning) Report(line);
        }

        void Report(string mistake)
        {
            if (!isOther) json.Report(mistake);
        }
    }
}
