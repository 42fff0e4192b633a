namespace Zarn;

/// <summary>How a pilot is in the running battle.</summary>
public class RuntimePilotStatus
{
    // Of the injury, in milliseconds of the battle's logic time.
    public int StartTime;
    public int Duration;

    public bool IsInjured;
}
