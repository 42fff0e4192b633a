using System.Runtime.InteropServices;

namespace OrrinEngine;

/// <summary>Ends the program in good order when the system, its terminal or Ctrl+C asks it to. Asked again, it ends at once.</summary>
sealed class EndSignals : IDisposable
{
    const int ExitCodeBase = 128; // shells expect it, plus the signal's number

    readonly PosixSignalRegistration[] registrations = [Watch(PosixSignal.SIGHUP, 1), Watch(PosixSignal.SIGINT, 2), Watch(PosixSignal.SIGTERM, 15)];

    public void Dispose()
    {
        foreach (var registration in registrations) registration.Dispose();
    }

    static PosixSignalRegistration Watch(PosixSignal signal, int number) => PosixSignalRegistration.Create(signal, context =>
    {
        if (Engine.IsQuitting) return;
        context.Cancel = true;
        Log.Info($"The program was asked to end: {signal}.");
        Engine.Quit(ExitCodeBase + number);
        Preferences.Save(); // Windows ends the process as soon as this returns
    });
}
