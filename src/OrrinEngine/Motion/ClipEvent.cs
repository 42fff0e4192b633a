namespace OrrinEngine;

/// <summary>Calls a method by name at a certain time of a clip. It is looked up on the components of the player's object.</summary>
public sealed class ClipEvent
{
    /// <summary>Time in the clip, in seconds.</summary>
    [Stored] public float Time { get; set; }

    [Stored] public string Method { get; set; } = "";

    /// <summary>The argument for the method, if it takes one.</summary>
    [Stored] public string? Argument { get; set; }
}
