using System.Text;

public static class JsonHelper
{
    const string IndentString = "    ";

    /// <summary>The line ending of formatted JSON: "LF", "CRLF" or the system's own.</summary>
    public static string LineEnding;

    /// <summary>Formats JSON with line breaks and indents. Existing white space stays.</summary>
    public static string FormatJson(string str)
    {
        var text = new StringBuilder();
        var depth = 0;
        var isString = false;
        var isEscaped = false;
        foreach (var c in str)
        {
            if (!isString && (c is '}' or ']')) NewLine(--depth);
            text.Append(c);
            if (isString)
            {
                isString = c != '"' || isEscaped;
                isEscaped = c == '\\' && !isEscaped;
                continue;
            }

            if (c == '"') isString = true;
            else if (c is '{' or '[') NewLine(++depth);
            else if (c == ',') NewLine(depth);
            else if (c == ':') text.Append(' ');
        }

        return text.ToString();

        void NewLine(int indents)
        {
            if (indents < 0) throw new FormatException("The text closes more brackets than it opens.");
            text.Append(GetLineEnding()).Insert(text.Length, IndentString, indents);
        }
    }

    static string GetLineEnding() => LineEnding switch
    {
        "LF" => "\n",
        "CRLF" => "\r\n",
        _ => Environment.NewLine,
    };

    static JsonHelper() => Reset();

    [ResetState]
    static void Reset() => LineEnding = "System";
}
