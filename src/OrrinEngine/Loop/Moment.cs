namespace OrrinEngine;

/// <summary>The places in a frame at which a routine can go on.</summary>
public enum Moment
{
    Frame,
    FixedStep,
    EndOfFrame,
}
