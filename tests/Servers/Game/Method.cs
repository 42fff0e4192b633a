namespace Servers.Game;

/// <summary>One operation of the game server.</summary>
/// <param name="Parameters">Its arguments in order, separated by spaces, each as "name:kind". The kinds are in <see cref="CallReader"/>.</param>
/// <param name="Answer">Returns an object whose members join the reply, or null. Throws a <see cref="Sdk.Refusal"/> before it changes anything.</param>
public sealed record Method(string Name, string Parameters, Func<GameCall, object?> Answer);
