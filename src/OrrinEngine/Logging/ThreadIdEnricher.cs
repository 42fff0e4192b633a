/*
 * Stamps each event with the current managed thread id, unless it already has a ThreadId.
 */
using Serilog.Core;
using Serilog.Events;

namespace OrrinEngine;

sealed class ThreadIdEnricher : ILogEventEnricher
{
    public void Enrich(LogEvent logEvent, ILogEventPropertyFactory propertyFactory) =>
        logEvent.AddPropertyIfAbsent(new LogEventProperty("ThreadId", new ScalarValue(Environment.CurrentManagedThreadId)));
}
