namespace OrrinEngine;

/// <summary>Waits for some seconds of game time.</summary>
public sealed class WaitSeconds(float seconds) : Wait
{
    public float Seconds { get; } = seconds;

    protected internal override bool IsOver(in WaitStart start) => Time.PreciseNow >= start.Now + Seconds;
}
