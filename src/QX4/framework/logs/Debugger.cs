using System.Diagnostics;
using System.Globalization;
using EngineLog = OrrinEngine.Log;

namespace Zarn;

/// <summary>A log in which each kind of message can be switched off. A disabled message costs only a bit test.</summary>
public static class Debugger
{
    public const int LOGLEVEL_NONE = 0;
    public const int LOGLEVEL_LOG = 1;
    public const int LOGLEVEL_WARNING = 2;
    public const int LOGLEVEL_ERROR = 4;
    public const int LOGLEVEL_EXCEPTION = 8;
    public const int LOGLEVEL_ALL = 15;

    /// <summary>
    /// The build symbols that enable the <c>EO_</c> methods. Without either of them the compiler removes the calls, including their arguments.
    /// </summary>
    public const string EDITOR_ONLY = "EDITOR_ONLY";

    /// <inheritdoc cref="EDITOR_ONLY"/>
    public const string ENGINE_EDITOR = "ORRIN_EDITOR";

    /// <summary>The length at which log lines are split, because Android cuts longer ones.</summary>
    const int LongestPiece = 900;

    /// <summary>A bit mask of the kinds of messages that are logged.</summary>
    public static int LogLevel = LOGLEVEL_ERROR;

    [PublicApi]
    public static void SetLogLevel(int logLevel) => LogLevel = logLevel;

    public static void Log(object? message)
    {
        if (Passes(LOGLEVEL_LOG)) LogForever(message);
    }

    public static void LogFormat(string format, params object?[] args)
    {
        if (Passes(LOGLEVEL_LOG)) LogFormatForever(format, args);
    }

    public static void LogWarning(object? message)
    {
        if (Passes(LOGLEVEL_WARNING)) Write(EngineLog.Warning, message);
    }

    [PublicApi]
    public static void LogWarningFormat(string format, params object?[] args)
    {
        if (Passes(LOGLEVEL_WARNING)) Write(EngineLog.Warning, Format(format, args));
    }

    public static void LogError(object? message)
    {
        if (Passes(LOGLEVEL_ERROR)) Write(EngineLog.Error, message);
    }

    [PublicApi]
    public static void LogErrorFormat(string format, params object?[] args)
    {
        if (Passes(LOGLEVEL_ERROR)) Write(EngineLog.Error, Format(format, args));
    }

    [PublicApi]
    public static void LogException(Exception exception)
    {
        if (Passes(LOGLEVEL_EXCEPTION)) EngineLog.Exception(exception);
    }

    /// <summary>Logs a message at every log level.</summary>
    public static void LogForever(object? message) => Write(EngineLog.Info, message);

    /// <inheritdoc cref="LogForever"/>
    public static void LogFormatForever(string format, params object?[] args) => LogForever(Format(format, args));

    /// <summary>Splits a long message for Android's log, which would cut it off. Elsewhere it stays whole.</summary>
    public static string[] SplitLongMessage(object? msg)
    {
        var text = msg == null ? "null" : ValueText.Of(msg);
        if (!Host.IsAndroid || text.Length <= LongestPiece) return [text];
        return [.. text.Chunk(LongestPiece).Select(piece => new string(piece))];
    }

    [Conditional(EDITOR_ONLY), Conditional(ENGINE_EDITOR)]
    [PublicApi]
    public static void EO_Log(object? msg, Color color = default) => EngineLog.Info(RichDebug.Debug.Tint($"{msg}", color));

    [Conditional(EDITOR_ONLY), Conditional(ENGINE_EDITOR)]
    [PublicApi]
    public static void EO_Log(object? msg, EngineObject? context) => EngineLog.Info($"{msg}", context);

    [Conditional(EDITOR_ONLY), Conditional(ENGINE_EDITOR)]
    [PublicApi]
    public static void EO_LogFormat(string format, params object?[] args) => EngineLog.Info(Format(format, args));

    [Conditional(EDITOR_ONLY), Conditional(ENGINE_EDITOR)]
    [PublicApi]
    public static void EO_LogWarning(object? msg, EngineObject? context = null) => EngineLog.Warning($"{msg}", context);

    [Conditional(EDITOR_ONLY), Conditional(ENGINE_EDITOR)]
    [PublicApi]
    public static void EO_LogWarningFormat(string format, params object?[] args) => EngineLog.Warning(Format(format, args));

    [Conditional(EDITOR_ONLY), Conditional(ENGINE_EDITOR)]
    [PublicApi]
    public static void EO_LogError(object? msg, EngineObject? context = null) => EngineLog.Error($"{msg}", context);

    [Conditional(EDITOR_ONLY), Conditional(ENGINE_EDITOR)]
    [PublicApi]
    public static void EO_LogErrorFormat(string format, params object?[] args) => EngineLog.Error(Format(format, args));

    [Conditional(EDITOR_ONLY), Conditional(ENGINE_EDITOR)]
    [PublicApi]
    public static void EO_LogException(Exception e) => EngineLog.Exception(e);

    /// <summary>Appends a line with the current time to a file in the data folder.</summary>
    [Conditional(EDITOR_ONLY), Conditional(ENGINE_EDITOR)]
    [PublicApi]
    public static void EO_LogToFile(string txt, string? fileName = null)
    {
        var path = LocalFiles.PathOf(string.IsNullOrEmpty(fileName) ? "logDebug.txt" : fileName);
        SafeFile.CreateFolder(Path.GetDirectoryName(path)!);
        File.AppendAllText(path, $"{DateTime.Now.ToString("yyyy-MM-dd HH:mm:ss:ms", CultureInfo.InvariantCulture)}:\n{txt}\n");
    }

    static bool Passes(int kind) => (LogLevel & kind) != 0;

    static string Format(string format, object?[] args) => string.Format(CultureInfo.InvariantCulture, format, args);

    static void Write(Action<string, EngineObject?> write, object? message)
    {
        foreach (var piece in SplitLongMessage(message)) write(piece, null);
    }

    [ResetState]
    static void Reset() => LogLevel = LOGLEVEL_ERROR;
}
