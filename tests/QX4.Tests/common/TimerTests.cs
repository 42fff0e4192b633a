/*
 * Tests the two timers, Invoker and Scheduler, under pauses, cancellation, failing callbacks and
 * changes made while callbacks run. Callbacks append their names to a shared list, so each
 * assertion checks both what ran and in which order. The engine is stepped by hand, which makes
 * frames and elapsed time repeatable.
 */
using Messegers;
using Zarn;

namespace QX4.Tests;

public class TimerTests
{
    /// <summary>
    /// xUnit creates a new instance for each test, so the list starts empty.
    /// </summary>
    readonly List<string> calls = [];
    readonly Scheduler scheduler;

    public TimerTests()
    {
        // The reset has to precede the scheduler, which belongs to the fresh engine state.
        Engine.Reset();
        scheduler = new WorldObject().AddComponent<Scheduler>();
    }

    [Fact]
    public void APauseFreezesGameTimeOnlyAndIsToldOnce()
    {
        Callback<bool> tell = paused => calls.Add(paused ? "paused" : "resumed");
        Messenger<bool>.AddListener("ManualPauseGame", tell);
        Invoker.Inst.InvokeDelay(Call("explosion"), 0.5f);
        Invoker.Inst.InvokeDelayRealTime(Call("countdown"), 0.5f);
        scheduler.RunOnce(Call("scaled"), 0.5f);
        scheduler.RunOnce(Call("unscaled"), 0.5f, isIgnoreTimeScale: true);

        // The second call changes nothing and must not send a second message; the same holds for
        // resuming.
        TimeEx.PauseTime();
        TimeEx.PauseTime();
        Engine.StepFor(5);
        Assert.True(TimeEx.IsPaused);
        // Only the two real-time callbacks run during the pause. The scaled ones still have their
        // full 0.5 seconds to go afterwards.
        Assert.Equal(["paused", "unscaled", "countdown"], calls);

        TimeEx.ResumeTime();
        TimeEx.ResumeTime();
        Engine.StepFor(1);
        Assert.Equal(["resumed", "scaled", "explosion"], calls[3..]);
    }

    [Fact]
    public void CallsAreCancelledAndRunByIdAndGroup()
    {
        var invoker = Invoker.Inst;
        var first = invoker.InvokeDelay(Call("first"), 0, 7);
        var second = invoker.InvokeDelay(Call("second"), 0, 7);
        invoker.InvokeDelay(Call("other"), 0);
        Assert.Equal((2, 3), (first, second));

        // Running a call early uses it up, so running or cancelling it again reports false.
        Assert.True(invoker.ImmediatelyInvokeEvent(first));
        Assert.False(invoker.ImmediatelyInvokeEvent(first));
        Assert.False(invoker.CancelInvokeEvent(first));
        // Only "second" is left in group 7. "other" was given no group and must still run.
        Assert.True(invoker.CancelInvokeEventByGroupId(7, needRemove: true));
        Assert.False(invoker.ImmediatelyInvokeEventByGroupId(7));
        Engine.StepFor(0.1);
        Assert.Equal(["first", "other"], calls);
    }

    [Fact]
    public void ACallbackMayChangeTheListItIsCalledFrom()
    {
        var invoker = Invoker.Inst;
        invoker.InvokeEventWhile(Call("waits"), () => false, 1);
        // This runs before the callbacks added below, so its exception must not keep them from
        // running.
        invoker.InvokeEventWhile(() => throw new InvalidOperationException("broken"), () => true, 1);
        invoker.InvokeEventWhile(() =>
        {
            // Removes entries that precede the one now running, then adds another. The walk must
            // neither skip "next" nor miss "late", which still runs in the same step.
            invoker.CancelInvokeEventByGroupId(1, needRemove: true);
            invoker.InvokeEventWhile(Call("late"), () => true, 2);
        }, () => true, 0);
        invoker.InvokeEventWhile(Call("next"), () => true, 0);
        Engine.Step();
        Assert.Equal(["next", "late"], calls);

        // Clear runs first and drops the entry behind it, although that was due in the same step.
        invoker.InvokeEventWhile(Invoker.Clear, () => true, 0);
        invoker.InvokeEventWhile(Call("cleared"), () => true, 0);
        Engine.Step();
        Assert.Equal(2, calls.Count);
    }

    [Fact]
    public void ScheduledActionsRunNewestFirstAndOneFailureStopsNoOther()
    {
        // Kept in a variable because Call makes a different delegate each time, and unscheduling
        // needs the same one.
        var old = Call("old");
        scheduler.RunUpdate(old);
        scheduler.RunUpdate(Call("removed"));
        scheduler.Run(() => throw new InvalidOperationException("broken"), 0, 10);
        // Added last, so it runs first. It removes "old" before its turn comes, and the "once" it
        // adds must wait for a later step.
        scheduler.RunUpdate(() =>
        {
            calls.Add("new");
            scheduler.Unschedule(old);
            scheduler.RunOnce(Call("once"), 0);
        });
        Engine.Step();
        Assert.Equal(["new", "removed"], calls);

        scheduler.UnscheduleAll();
        Assert.False(scheduler.IsHaveAction(old));
    }

    [Fact]
    public void ARepeatingActionCountsFromTheFrameInWhichItRan()
    {
        var start = Time.Now;
        // Rounding to whole seconds hides the small overshoot of a frame.
        Action tick = () => calls.Add($"{Time.Now - start:F0}");
        // The first run comes after 1 second and the next 2 seconds later, at 3. Pausing at 3.5
        // leaves 1.5 to wait; resumed at 8.5, it runs at 10.
        scheduler.Run(tick, 1, 2);
        Engine.StepFor(3.5);
        scheduler.Pause(tick);
        Engine.StepFor(5);
        scheduler.Resume(tick);
        Engine.StepFor(1.8);
        Assert.Equal(["1", "3", "10"], calls);
    }

    Action Call(string name) => () => calls.Add(name);
}
