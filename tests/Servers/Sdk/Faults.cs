using System.Collections.Concurrent;
using Microsoft.AspNetCore.Http;

namespace Servers.Sdk;

/// <summary>The faults that a test has ordered for coming requests.</summary>
public sealed class Faults
{
    readonly Dictionary<string, ConcurrentQueue<Fault>> ordered = SdkServer.Verbs.Values.ToDictionary(verb => verb.Name, _ => new ConcurrentQueue<Fault>());

    /// <summary>Spoils the next request for a verb, such as "createorder". Several calls spoil as many requests, in order.</summary>
    public void Next(string verb, Fault how) => ordered[verb].Enqueue(how);

    internal async Task<IResult> Apply(string verb, HttpContext context, Func<IResult> serve)
    {
        ordered[verb].TryDequeue(out var fault);
        switch (fault)
        {
            case Fault.Status status:
                return Results.StatusCode(status.Code);
            case Fault.Refuse refuse:
                return Results.Json(new { code = (int)refuse.Code, msg = refuse.Code.ToString() });
            case Fault.Garbage:
                return Results.Text("<html>Not what you asked for");
            case Fault.Delay delay:
                await delay.Until.WaitAsync(context.RequestAborted);
                return serve();
            case Fault.NoAnswer:
                await Task.Delay(Timeout.Infinite, context.RequestAborted);
                return Results.Empty;
            case Fault.DoneButNotAnswered:
                serve();
                context.Abort();
                return Results.Empty;
            default:
                return serve();
        }
    }
}
