namespace OrrinEngine;

/// <summary>Waits for a condition, which is checked once a frame.</summary>
public sealed class WaitUntil(Func<bool> condition) : Wait
{
    protected internal override bool IsOver(in WaitStart start) => condition();
}
