namespace OrrinEngine;

/// <summary>
/// What a routine can yield besides null, another routine, an enumerator or a task.
/// It only checks the condition. The routine keeps the time at which the wait began, so many routines can share one object.
/// </summary>
public abstract class Wait
{
    /// <summary>After everything was drawn.</summary>
    public static Wait EndOfFrame { get; } = new WaitMoment(Moment.EndOfFrame);

    /// <summary>After the next physics step.</summary>
    public static Wait FixedStep { get; } = new WaitMoment(Moment.FixedStep);

    /// <summary>The moment of the frame at which the condition is checked.</summary>
    protected internal virtual Moment Moment => Moment.Frame;

    protected internal abstract bool IsOver(in WaitStart start);

    sealed class WaitMoment(Moment moment) : Wait
    {
        protected internal override Moment Moment => moment;

        protected internal override bool IsOver(in WaitStart start) => true;
    }
}
