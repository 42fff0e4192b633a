using Servers;

namespace QX4.Tests;

/// <summary>Tells a test's waits of the errors that the game logs.</summary>
static class ErrorWatch
{
    static ErrorWatch() => Log.Written += (level, line) =>
    {
        if (level >= LogLevel.Error) Pumping.Report($"The game logged: {line}");
    };

    [ResetState]
    static void Begin() => Pumping.Begin();
}
