namespace OrrinEngine;

/// <summary>The points of a frame at which a routine can resume.</summary>
public enum Moment
{
    Frame,
    FixedStep,
    EndOfFrame,
}
