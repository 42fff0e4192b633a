namespace Zarn.ZarnID;

/// <summary>An entry in a page's stack of sub pages.</summary>
/// <param name="OnBack">Called when the player returns to this sub page.</param>
public sealed record SubPage(WorldObject Page, string? Title, Action? OnBack);
