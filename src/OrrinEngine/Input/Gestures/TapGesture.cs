namespace OrrinEngine;

public sealed class TapGesture : Gesture
{
    /// <summary>The number of taps.</summary>
    public int Taps { get; internal set; }
}
