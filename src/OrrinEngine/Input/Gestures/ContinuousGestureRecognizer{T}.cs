namespace OrrinEngine;

/// <summary>Base of recognisers that report a gesture when it starts, in each frame while it changes, and when it ends.</summary>
public abstract class ContinuousGestureRecognizer<T> : GestureRecognizer<T> where T : ContinuousGesture, new()
{
    /// <summary>True if the gesture changed in this frame and should be reported.</summary>
    protected abstract bool HasChanged(T gesture);

    private protected override void Began() => Tell(GesturePhase.Started);

    private protected override void Continued()
    {
        if (HasChanged(Gesture)) Tell(GesturePhase.Updated);
    }

    private protected override void Finished(Recognition result) => Tell(GesturePhase.Ended);

    private protected void Tell(GesturePhase phase)
    {
        Gesture.Phase = phase;
        Tell(Gesture);
    }
}
