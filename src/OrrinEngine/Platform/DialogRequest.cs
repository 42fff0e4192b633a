namespace OrrinEngine;

/// <summary>A question to the player with one or two buttons. Without a text for "No" there is only one.</summary>
public sealed record DialogRequest(string Title, string Text, string Yes = "OK", string? No = null);
