namespace OrrinEngine;

/// <summary>An event listener from a template: a method by name, with a fixed argument or the event's value.</summary>
public sealed class PlacedListener
{
    [Stored] public SceneBehaviour? Target;
    [Stored] public string Method = "";
    [Stored] public string? Argument;

    internal void Call(object? value)
    {
        if (!Target.Exists()) return;
        if (Target.Call(Method, Argument ?? value) || Target.Call(Method)) return;
        Log.Error($"No method \"{Method}\" answers the event.", Target);
    }
}
