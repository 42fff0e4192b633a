namespace OrrinEngine;

/// <summary>A question to the player with one or two buttons; without a text for no there is only yes.</summary>
public sealed record DialogRequest(string Title, string Text, string Yes = "OK", string? No = null);
