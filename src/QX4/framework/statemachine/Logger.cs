using EngineLog = OrrinEngine.Log;

namespace Zarn.SM;

/// <summary>The log of state machines and their nodes. Unlike <see cref="Debugger"/> it has no level that could silence it.</summary>
static class Logger
{
    public static void Log(string info) => EngineLog.Info(info);

    public static void Warning(string info) => EngineLog.Warning(info);

    public static void Error(string info) => EngineLog.Error(info);
}
