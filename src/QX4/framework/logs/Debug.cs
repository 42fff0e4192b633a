using System.Collections;
using System.Globalization;
using Zarn;
using EngineLog = OrrinEngine.Log;

namespace RichDebug;

/// <summary>Coloured debug messages. In the editor they have tags, times and rich text; elsewhere they are plain.</summary>
public static class Debug
{
    /// <summary>Turns messages on. Warnings, errors and exceptions are always logged.</summary>
    public static bool Enable = true;

    /// <summary>The tag of messages that have none.</summary>
    public static string? DefaultTag;

    public static bool ShowDate;
    public static bool ShowOrrinTime;

    [PublicApi] public static bool isDebugBuild => Host.IsDevelopmentBuild;

    /// <summary>Breaks into the debugger, if one is attached.</summary>
    public static void Break()
    {
        if (System.Diagnostics.Debugger.IsAttached) System.Diagnostics.Debugger.Break();
    }

    /// <summary>Formats a message for the log.</summary>
    public static string Message(object? message, string? tag, Color color = default, bool bold = false, bool italic = false)
    {
        var body = ValueText.Of(message);
        if (!Host.IsEditor) return body;

        body = Tint(body, color);
        if (bold) body = $"<b>{body}</b>";
        if (italic) body = $"<i>{body}</i>";
        tag ??= DefaultTag;
        var date = ShowDate ? DateTime.Now.ToString("[yyyy-MM-dd HH::mm::ss] ", CultureInfo.InvariantCulture) : "";
        var time = ShowOrrinTime ? FormattableString.Invariant($"[{Time.RealSinceStartup:F4}] ") : "";
        return $"{date}{time}{(tag == null ? "" : $"[{tag}]")}{body}";
    }

    public static void Log(object? message, Color color = default, string? tag = null, EngineObject? obj = null) => Write(message, tag, color, obj);

    [PublicApi]
    public static void LogBold(object? message, Color color = default, string? tag = null, EngineObject? obj = null) => Write(message, tag, color, obj, bold: true);

    [PublicApi]
    public static void LogItalic(object? message, Color color = default, string? tag = null, EngineObject? obj = null) => Write(message, tag, color, obj, italic: true);

    [PublicApi]
    public static void LogBoldItalic(object? message, Color color = default, string? tag = null, EngineObject? obj = null) => Write(message, tag, color, obj, bold: true, italic: true);

    [PublicApi]
    public static void LogTag(object? message, string? tag = null, Color color = default, EngineObject? obj = null) => Write(message, tag, color, obj);

    [PublicApi]
    public static void LogTagBlod(object? message, string? tag = null, Color color = default, EngineObject? obj = null) => Write(message, tag, color, obj, bold: true);

    [PublicApi]
    public static void LogTagItalic(object? message, string? tag = null, Color color = default, EngineObject? obj = null) => Write(message, tag, color, obj, italic: true);

    [PublicApi]
    public static void LogTagBoldItalic(object? message, string? tag = null, Color color = default, EngineObject? obj = null) => Write(message, tag, color, obj, bold: true, italic: true);

    /// <summary>Logs each element in a line of its own.</summary>
    public static void Log<T>(List<T>? list, EngineObject? obj = null) => WriteLines(list?.Select(element => ValueText.Of(element)), obj);

    public static void Log<K, V>(Dictionary<K, V>? dictionary, EngineObject? obj = null) where K : notnull =>
        WriteLines(dictionary?.Select(pair => $"{ValueText.Of(pair.Key)}:{ValueText.Of(pair.Value)}"), obj);

    public static void Log(Hashtable? table, EngineObject? obj = null) =>
        WriteLines(table?.Cast<DictionaryEntry>().Select(pair => $"{ValueText.Of(pair.Key)}:{ValueText.Of(pair.Value)}"), obj);

    /// <summary>Logs a formatted message.</summary>
    public static void InternalLog(string? message, EngineObject? obj)
    {
        foreach (var piece in SplitLongMessage(message)) EngineLog.Info(piece, obj);
    }

    /// <inheritdoc cref="Debugger.SplitLongMessage"/>
    public static string[] SplitLongMessage(string? message) => Debugger.SplitLongMessage(message);

    [PublicApi]
    public static void LogError(object? message, EngineObject? context = null) => EngineLog.Error(ValueText.Of(message), context);

    [PublicApi]
    public static void LogWarning(object? message, EngineObject? context = null) => EngineLog.Warning(ValueText.Of(message), context);

    [PublicApi]
    public static void LogException(Exception exception, EngineObject? context = null) => EngineLog.Exception(exception, context);

    /// <summary>Adds a colour tag; the all-zero colour adds none.</summary>
    internal static string Tint(string text, Color color) =>
        ((Vector4)color).LengthSquared() < 9.99999944e-11f ? text : $"<color=#{color.ToHex()[..6]}>{text}</color>";

    static void Write(object? message, string? tag, Color color, EngineObject? obj, bool bold = false, bool italic = false)
    {
        if (Enable) InternalLog(Message(message, tag, color, bold, italic), obj);
    }

    static void WriteLines(IEnumerable<string>? lines, EngineObject? obj)
    {
        if (!Enable) return;
        var text = lines == null ? null : string.Concat(lines.Select(line => line + "\n"));
        if (string.IsNullOrEmpty(text))
            EngineLog.Info(text == null ? "null" : "<b>size is zero</b>");
        else
            InternalLog(text, obj);
    }

    [ResetState]
    static void Reset()
    {
        Enable = true;
        DefaultTag = null;
        ShowDate = false;
        ShowOrrinTime = false;
    }
}
