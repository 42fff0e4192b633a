/*
 * Hands each Serilog event straight to a delegate, on the emitting thread.
 */
using Serilog.Core;
using Serilog.Events;

namespace OrrinEngine;

sealed class CallbackSink(Action<LogEvent> call) : ILogEventSink
{
    public void Emit(LogEvent logEvent) => call(logEvent);
}
