using System.Text;

public static class FileParser
{
    /// <summary>Reads "key = value" lines from a file in the data folder. Lines that begin with # are comments.</summary>
    /// <exception cref="FormatException">A line has no =.</exception>
    /// <exception cref="ArgumentException">A key occurs twice.</exception>
    public static Dictionary<string, string> ParseProperty(string path)
    {
        var values = new Dictionary<string, string>();
        foreach (var line in File.ReadLines(LocalFiles.PathOf(path)))
        {
            if (line is "" or ['#', ..]) continue;
            if (line.Split('=', 2) is not [var key, var value]) throw new FormatException($"{path}: \"{line}\" has no =.");
            values.Add(key.Trim(), value.Trim());
        }

        return values;
    }

    /// <summary>Parses comma-separated values. Quoted fields may contain commas and line breaks, and two quotes stand for one.</summary>
    public static List<List<string>> ParseCSV(string content)
    {
        var rows = new List<List<string>>();
        var row = new List<string>();
        var field = new StringBuilder();
        var isQuoted = false;
        for (var i = 0; i < content.Length; i++)
        {
            var c = content[i];
            if (c == '\r') continue;
            if (c == '"')
            {
                if (isQuoted && i + 1 < content.Length && content[i + 1] == '"') field.Append(content[i++]);
                else isQuoted = !isQuoted;
            }
            else if (isQuoted || c is not (',' or '\n'))
            {
                field.Append(c);
            }
            else
            {
                EndField();
                if (c == '\n') EndRow();
            }
        }

        if (field.Length > 0 || content.EndsWith('"')) EndField();
        if (row.Count > 0) EndRow();
        return rows;

        void EndField()
        {
            row.Add(field.ToString());
            field.Clear();
        }

        void EndRow()
        {
            rows.Add(row);
            row = [];
        }
    }
}
