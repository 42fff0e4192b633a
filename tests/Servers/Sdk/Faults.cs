using System.Collections.Concurrent;
using Microsoft.AspNetCore.Http;
using Servers.Game;
using Servers.Realtime;

namespace Servers.Sdk;

/// <summary>The faults that a test has ordered for coming requests.</summary>
public sealed class Faults
{
    readonly Dictionary<string, ConcurrentQueue<Fault>> ordered = SdkServer.Verbs.Values.Select(verb => verb.Name)
        .Concat(GameServer.Methods.Keys).Concat(RealtimeServer.Commands.Keys).Append(GameServer.DeliveryPath).ToDictionary(name => name, _ => new ConcurrentQueue<Fault>());
    int unfinished; // requests of which it is not yet known, or not yet true, that their fault has struck

    /// <summary>
    /// Spoils the next request for a verb, such as "createorder", a method of the game server or a command of the realtime server. Several
    /// calls spoil as many requests, in order.
    /// </summary>
    public void Next(string verb, Fault how) => ordered[verb].Enqueue(how);

    /// <summary>Whether a request has met every fault that was ordered for this verb. What such a request does all the same is then done.</summary>
    public bool HaveStruck(string verb) => ordered[verb].IsEmpty && Volatile.Read(ref unfinished) == 0;

    /// <summary>The fault that was ordered for this request, if any.</summary>
    internal Fault? Take(string verb) => ordered[verb].TryDequeue(out var fault) ? fault : null;

    /// <param name="serve">Answers the request, or refuses it when it is given a refusal.</param>
    internal async Task<IResult> Apply(string verb, HttpContext context, Func<Refusal?, IResult> serve)
    {
        Interlocked.Increment(ref unfinished); // before the fault leaves its queue
        var fault = Take(verb);
        IResult? answer = null;
        try
        {
            if (fault is Fault.DoneButNotAnswered or Fault.LateAnswer) answer = serve(null);
        }
        finally
        {
            Interlocked.Decrement(ref unfinished);
        }

        switch (fault)
        {
            case Fault.Status status:
                return Results.StatusCode(status.Code);
            case Fault.Refuse refuse:
                return serve(new Refusal(refuse.Code));
            case Fault.LateAnswer late:
                await late.Until.WaitAsync(context.RequestAborted);
                return answer!;
            case Fault.Garbage:
                return Results.Text("<html>Not what you asked for");
            case Fault.Delay delay:
                await delay.Until.WaitAsync(context.RequestAborted);
                return serve(null);
            case Fault.NoAnswer:
                await Task.Delay(Timeout.Infinite, context.RequestAborted);
                return Results.Empty;
            case Fault.DoneButNotAnswered:
                context.Abort();
                return Results.Empty;
            default:
                return serve(null);
        }
    }
}
