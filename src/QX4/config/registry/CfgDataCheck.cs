namespace Zarn;

/// <summary>Lets the config tables read their files when the content is checked, and reports whatever they complain about or never ask for.</summary>
public static class CfgDataCheck
{
    const string KeyPrefix = "config_";

    static readonly TextCfgData[] tables =
    [
        .. typeof(TextCfgData).Assembly.GetTypes()
            .Where(type => type.IsSubclassOf(typeof(TextCfgData)) && !type.IsAbstract)
            .Select(type => (TextCfgData)Activator.CreateInstance(type)!),
    ];

    public static void Check(AssetFile file)
    {
        if (!file.Key.StartsWith(KeyPrefix, StringComparison.OrdinalIgnoreCase)) return;
        if (Array.Find(tables, table => table.IsRelativeToFile(file.Name)) is not { } table) return;

        var json = new WatchedJson(file);
        var text = file.ReadText();
        var isOther = false; // a table may read several files: the mistakes of the others are theirs
        table.Parser = content =>
        {
            isOther = content != null && content != text;
            return isOther ? Json.Parse(content) : content == null ? null : json.Root;
        };

        Log.Written += Note;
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
