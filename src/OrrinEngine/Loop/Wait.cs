namespace OrrinEngine;

/// <summary>
/// A condition that a routine can yield, besides null, another routine, an enumerator or a task. It stores no state of the wait, so many routines can
/// share one object.
/// </summary>
public abstract class Wait
{
    /// <summary>Resumes after everything was drawn.</summary>
    public static Wait EndOfFrame { get; } = new WaitMoment(Moment.EndOfFrame);

    /// <summary>Resumes after the next physics step.</summary>
    public static Wait FixedStep { get; } = new WaitMoment(Moment.FixedStep);

    /// <summary>The point of the frame at which the condition is checked.</summary>
    protected internal virtual Moment Moment => Moment.Frame;

    protected internal abstract bool IsOver(in WaitStart start);

    sealed class WaitMoment(Moment moment) : Wait
    {
        protected internal override Moment Moment => moment;

        protected internal override bool IsOver(in WaitStart start) => true;
    }
}
