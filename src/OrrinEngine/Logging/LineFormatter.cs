using System.Globalization;
using System.Text.RegularExpressions;
using Serilog.Events;
using Serilog.Formatting;
using Serilog.Formatting.Display;

namespace OrrinEngine;

/// <summary>Turns log events into text without secrets, and without commands to the terminal: some texts come from other machines.</summary>
sealed partial class LineFormatter(string template) : ITextFormatter
{
    readonly MessageTemplateTextFormatter formatter = new(template, CultureInfo.InvariantCulture);

    public string Text(LogEvent line)
    {
        var text = new StringWriter(CultureInfo.InvariantCulture);
        formatter.Format(line, text);
        return ControlCharacter().Replace(Secrets.Mask(text.ToString()), "?");
    }

    public void Format(LogEvent line, TextWriter output) => output.Write(Text(line));

    [GeneratedRegex(@"[\p{Cc}-[\t\r\n]]")]
    private static partial Regex ControlCharacter();
}
