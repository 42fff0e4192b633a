namespace OrrinEngine;

/// <summary>
/// What a routine can yield besides null, another routine, an enumerator or a task.
/// It only asks the question; when the wait began is kept by the routine, so one object may serve many routines.
/// </summary>
public abstract class Wait
{
    /// <summary>After everything was drawn.</summary>
    public static Wait EndOfFrame { get; } = new WaitMoment(Moment.EndOfFrame);

    /// <summary>After the next physics step.</summary>
    public static Wait FixedStep { get; } = new WaitMoment(Moment.FixedStep);

    /// <summary>Where in the frame the question is asked.</summary>
    protected internal virtual Moment Moment => Moment.Frame;

    protected internal abstract bool IsOver(in WaitStart start);

    sealed class WaitMoment(Moment moment) : Wait
    {
        protected internal override Moment Moment => moment;

        protected internal override bool IsOver(in WaitStart start) => true;
    }
}
