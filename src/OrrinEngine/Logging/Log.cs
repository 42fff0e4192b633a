using Serilog;
using Serilog.Core;
using Serilog.Events;

namespace OrrinEngine;

/// <summary>Writes to the log: plain lines with the object that they concern, or message templates through <see cref="Logger"/>.</summary>
/// <remarks>Any thread may write. What <see cref="Secrets"/> names never leaves.</remarks>
public static class Log
{
    const int LargestFile = 10_000_000;
    const int KeptFiles = 5;

    static readonly LineFormatter fullLine = new("{Timestamp:HH:mm:ss.fff} {Level:u3} {ThreadId,3} {Message:lj}{NewLine}{Exception}");
    static readonly LineFormatter message = new("{Message:lj}");
    static readonly LoggingLevelSwitch threshold = new(LogEventLevel.Information);
    static readonly LoggingLevelSwitch consoleThreshold = new(LogEventLevel.Verbose);
    static readonly Logger logger = new LoggerConfiguration()
        .MinimumLevel.ControlledBy(threshold)
        .Enrich.With<ThreadIdEnricher>()
        .Destructure.With<SecretsPolicy>()
        .WriteTo.Console(fullLine, levelSwitch: consoleThreshold)
        .WriteTo.Sink(new CallbackSink(PassOn))
        .CreateLogger();

    static Logger? file;

    /// <summary>Raised for every line that is written, on the thread that wrote it.</summary>
    [KeptState("Listeners outlive a reset, so that tests can see what it logs.")]
    public static event Action<LogLevel, string>? Written;

    /// <summary>Raised for every exception that is written, on the thread that wrote it.</summary>
    [KeptState("Listeners outlive a reset, so that tests can see what it logs.")]
    public static event Action<Exception>? Failed;

    /// <summary>The Serilog logger, which takes message templates: <c>Log.Logger.Debug("Order {Number} of {@Product}", number, product)</c>.</summary>
    public static ILogger Logger => logger;

    /// <summary>Messages below this level are dropped.</summary>
    public static LogLevel MinimumLevel
    {
        get => (LogLevel)threshold.MinimumLevel;
        set => threshold.MinimumLevel = (LogEventLevel)value;
    }

    /// <summary>Keeps lines off the console, not from <see cref="Written"/>.</summary>
    internal static bool IsSilent
    {
        set => consoleThreshold.MinimumLevel = value ? LevelAlias.Off : LogEventLevel.Verbose;
    }

    public static void Info(string message, EngineObject? context = null) => Write(LogLevel.Info, message, context);

    public static void Warning(string message, EngineObject? context = null) => Write(LogLevel.Warning, message, context);

    public static void Error(string message, EngineObject? context = null) => Write(LogLevel.Error, message, context);

    /// <summary>Logs an exception. One that repeats every frame is logged once, and again only after the object has run without it for a second.</summary>
    public static void Exception(Exception error, EngineObject? context = null)
    {
        var text = $"{error.GetType().Name}: {error.Message}";
        if ((object?)context != null && OngoingFailures.Has(context.InstanceId, text)) return;
        Write(LogLevel.Error, text, context, error);
        Failed?.Invoke(error);
    }

    /// <summary>
    /// From now on every line goes to the data folder's "logs" (one file a day, old ones are deleted), and the terminal shows only warnings and errors.
    /// </summary>
    internal static void OpenFile()
    {
        var folder = Path.Combine(Host.DataFolder, "logs");
        try
        {
            SafeFile.CreateFolder(folder);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Warning($"There will be no log file: {error.Message}");
            return;
        }

        file?.Dispose();
        file = new LoggerConfiguration()
            .MinimumLevel.Verbose()
            .WriteTo.File(fullLine, Path.Combine(folder, ".log"), fileSizeLimitBytes: LargestFile, rollOnFileSizeLimit: true,
                rollingInterval: RollingInterval.Day, retainedFileCountLimit: KeptFiles, shared: true)
            .CreateLogger();
        consoleThreshold.MinimumLevel = LogEventLevel.Warning;
    }

    [ResetState]
    static void Reset()
    {
        MinimumLevel = LogLevel.Info;
        IsSilent = false;
        file?.Dispose();
        file = null;
    }

    static void Write(LogLevel level, string message, EngineObject? context, Exception? error = null)
    {
        if ((object?)context != null) message = $"{message} [{context}]";
        logger.Write((LogEventLevel)level, error, "{Text:l}", message);
    }

    static void PassOn(LogEvent line)
    {
        file?.Write(line);
        Written?.Invoke((LogLevel)line.Level, message.Text(line));
    }
}
