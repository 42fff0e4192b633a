namespace OrrinEngine;

/// <summary>Waits for some real time, which also passes while the game is paused.</summary>
public sealed class WaitRealSeconds(float seconds) : Wait
{
    public float Seconds { get; } = seconds;

    protected internal override bool IsOver(in WaitStart start) => Time.RealSinceStartup >= start.Real + Seconds;
}
