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

    /// <summary>
    /// Spoils the next request for a verb, such as "createorder", a method of the game server or a command of the realtime server. Several
    /// calls spoil as many requests, in order.
    /// </summary>
    public void Next(string verb, Fault how) => ordered[verb].Enqueue(how);

    /// <summary>Whether a request has met every fault that was ordered for this verb.</summary>
    public bool HaveStruck(string verb) => ordered[verb].IsEmpty;

    /// <summary>The fault that was ordered for this request, if any.</summary>
    internal Fault? Take(string verb) => ordered[verb].TryDequeue(out var fault) ? fault : null;

    /// <param name="serve">Answers the request, or refuses it when it is given a refusal.</param>
    internal async Task<IResult> Apply(string verb, HttpContext context, Func<Refusal?, IResult> serve)
    {
        switch (Take(verb))
        {
            case Fault.Status status:
                return Results.StatusCode(status.Code);
            case Fault.Refuse refuse:
                return serve(new Refusal(refuse.Code));
            case Fault.Garbage:
                return Results.Text("<html>Not what you asked for");
            case Fault.Delay delay:
                await delay.Until.WaitAsync(context.RequestAborted);
                return serve(null);
            case Fault.NoAnswer:
                await Task.Delay(Timeout.Infinite, context.RequestAborted);
                return Results.Empty;
            case Fault.DoneButNotAnswered:
                serve(null);
                context.Abort();
                return Results.Empty;
            default:
                return serve(null);
        }
    }
}
