namespace Servers.Realtime;

/// <summary>One command of the realtime server.</summary>
/// <param name="Arguments">In wire order, separated by spaces, each as "name:kind", or "name?:kind" for one that may be missing. The kinds are in <see cref="Game.CallReader"/>.</param>
/// <param name="Answer">Returns an object whose members join the reply, or null. Throws <see cref="RealtimeCall.Refuse"/> before it changes anything.</param>
public sealed record Command(string Name, string Arguments, Func<RealtimeCall, object?> Answer);
