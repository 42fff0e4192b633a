namespace OrrinEngine;

public sealed class TapGesture : Gesture
{
    /// <summary>How many taps made it.</summary>
    public int Taps { get; internal set; }
}
