namespace Zarn.ZarnID;

/// <summary>An entry in a page's stack of sub pages.</summary>
/// <param name="OnBack">Runs when the player comes back to it.</param>
public sealed record SubPage(WorldObject Page, string? Title, Action? OnBack);
