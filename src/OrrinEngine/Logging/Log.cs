using Serilog;
using Serilog.Core;
using Serilog.Events;

namespace OrrinEngine;

/// <summary>The engine's log: plain lines, each with the object it is about.</summary>
public static class Log
{
    static readonly Logger sink = new LoggerConfiguration().WriteTo.Console().CreateLogger();

    /// <summary>Every line on its way out, from any thread.</summary>
    public static event Action<LogLevel, string>? Written;

    public static void Info(string message, EngineObject? context = null) => Write(LogLevel.Info, message, context);

    public static void Warning(string message, EngineObject? context = null) => Write(LogLevel.Warning, message, context);

    public static void Error(string message, EngineObject? context = null) => Write(LogLevel.Error, message, context);

    public static void Exception(Exception error, EngineObject? context = null) =>
        Write(LogLevel.Error, $"{error.GetType().Name}: {error.Message}", context, error);

    static void Write(LogLevel level, string message, EngineObject? context, Exception? error = null)
    {
        if (context is not null) message = $"{message} [{context}]";
        var severity = level switch
        {
            LogLevel.Info => LogEventLevel.Information,
            LogLevel.Warning => LogEventLevel.Warning,
            _ => LogEventLevel.Error,
        };
        sink.Write(severity, error, "{Message:l}", message);
        Written?.Invoke(level, message);
    }
}
