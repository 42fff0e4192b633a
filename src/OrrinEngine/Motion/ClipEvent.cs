namespace OrrinEngine;

/// <summary>A moment of a clip at which a method is called on the components of the player's object.</summary>
public sealed class ClipEvent
{
    /// <summary>Seconds of clip time.</summary>
    [Stored] public float Time { get; set; }

    [Stored] public string Method { get; set; } = "";

    /// <summary>Handed to the method when there is one.</summary>
    [Stored] public string? Argument { get; set; }
}
