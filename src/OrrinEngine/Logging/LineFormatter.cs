using System.Globalization;
using Serilog.Events;
using Serilog.Formatting;
using Serilog.Formatting.Display;

namespace OrrinEngine;

/// <summary>Turns log events into text without secrets.</summary>
sealed class LineFormatter(string template) : ITextFormatter
{
    readonly MessageTemplateTextFormatter formatter = new(template, CultureInfo.InvariantCulture);

    public string Text(LogEvent line)
    {
        var text = new StringWriter(CultureInfo.InvariantCulture);
        formatter.Format(line, text);
        return Secrets.Mask(text.ToString());
    }

    public void Format(LogEvent line, TextWriter output) => output.Write(Text(line));
}
