/*
 * Checks the order in which the main loop runs routines, delayed calls, timers, awaits and scene
 * changes. Nothing moves by itself: a test starts some work, drives the engine by Step or StepFor
 * and compares the log. The worker writes into the same list as the test, so one list shows the
 * order of both.
 */
using System.Collections;

namespace OrrinEngine.Tests;

public class LoopTests
{
    readonly List<string> log = [];
    readonly Worker worker;

    public LoopTests()
    {
        Engine.Reset();
        worker = new WorldObject("worker").AddComponent<Worker>();
        worker.Log = log;
    }

    [Fact]
    public void RoutinesWaitForWhatTheyYield()
    {
        var ready = false;
        IEnumerator Inner()
        {
            log.Add("inner");
            yield return null;
            log.Add("inner end");
        }

        IEnumerator Outer()
        {
            log.Add("at once");
            yield return null;
            log.Add("next frame");
            yield return Inner();
            yield return new WaitSeconds(0.09f);
            log.Add($"seconds {Time.FrameCount}");
            yield return new WaitUntil(() => ready);
            log.Add("ready");
            yield return Wait.EndOfFrame;
            log.Add("end");
        }

        var routine = worker.StartRoutine(Outer());
        // StartRoutine runs the routine up to its first yield before it returns, so no step is
        // needed for this entry.
        Assert.Equal(["at once"], log);
        Engine.Step();
        // A yielded routine starts in the same frame, and the outer one goes on after it has
        // ended.
        Assert.Equal(["at once", "next frame", "inner"], log);
        for (var i = 0; i < 8; i++) Engine.Step();
        // The last entry stays the same however many steps follow, because WaitUntil holds the
        // routine while ready is false.
        Assert.Equal("seconds 8", log[^1]);
        ready = true;
        Engine.Step();
        // "ready" and "end" come in one step, since the end of the frame is still part of it.
        Assert.Equal("end", log[^1]);
        Assert.True(routine.IsDone);
    }

    [Fact]
    public void DeactivationEndsRoutinesAndSparesDelayedCalls()
    {
        IEnumerator Steps()
        {
            yield return null;
            log.Add("routine");
        }

        worker.StartRoutine(Steps());
        worker.CallLater("Ring", 0.05f);
        worker.CallRepeating("Tick", 0, 0.1f);
        worker.WorldObject.SetActive(false);
        Engine.StepFor(0.25);

        // Tick falls due at 0, 0.1 and 0.2 and Ring at 0.05, all within 0.25 seconds. "routine" is
        // missing because deactivation ended it before its second part.
        Assert.Equal(["tick", "ring", "tick", "tick"], log);
        worker.CancelCalls("Tick");
        // Ring has run and Tick is cancelled, so no call is left.
        Assert.False(worker.IsCallPending());
    }

    [Fact]
    public void APauseStopsTheScaledClockOnly()
    {
        var scaled = Frames.Delay(0.5f);
        var real = Frames.Delay(0.5f, Clock.Real);
        // At this scale a real second moves the scaled clock by 0.00001 seconds, far from the 0.5
        // it waits for.
        Time.Scale = 0.00001f;
        Engine.StepFor(1);
        Assert.False(scaled.IsCompleted);
        Assert.True(real.IsCompleted);
        Time.Scale = 1;
        Engine.StepFor(0.6);
        Assert.True(scaled.IsCompleted);
    }

    [Fact]
    public void AwaitsComeBackToTheMainThread()
    {
        var thread = 0;
        async Task Work()
        {
            await Task.Run(() => Thread.Sleep(5));
            thread = Environment.CurrentManagedThreadId;
        }

        var work = Work();
        // The rest of Work runs inside a step, so the loop must keep stepping until it is done.
        // The limit ends the test if that never happens, and thread is then still 0 and fails the
        // comparison.
        for (var i = 0; i < 30_000 && !work.IsCompleted; i++)
        {
            Thread.Sleep(1);
            Engine.Step();
        }

        Assert.Equal(Environment.CurrentManagedThreadId, thread);
    }

    [Fact]
    public void ACompletedSourceRunsItsWaiterInsideTheCall()
    {
        var source = new TaskCompletionSource();
        async Task Wait()
        {
            await source.Task;
            log.Add("waiter");
        }

        Wait().Forget();
        // The waiter runs before SetResult returns; no step lies between this and the assertion.
        source.SetResult();
        Assert.Equal(["waiter"], log);
    }

    [Fact]
    public void ASceneChangeEndsTheOldSceneBeforeTheNewBegins()
    {
        Scenes.Read = key =>
        {
            // The root is made without a scene, as it is to belong to the one being loaded and not
            // to the active one.
            var root = new WorldObject(key, scene: null);
            root.AddComponent<Worker>().Log = log;
            return [root];
        };
        Scenes.Loaded += (scene, mode) => log.Add($"loaded {scene.Name}");
        Scenes.Unloaded += scene => log.Add("unloaded");

        // Without ExecuteSynchronously the waiter could run on another thread, and its place in
        // the log would be a matter of chance.
        Scenes.Load("scene_Next").Task.ContinueWith(_ => log.Add("waiter"), TaskContinuationOptions.ExecuteSynchronously);
        Engine.Step();

        Assert.Equal(["worker gone", "unloaded", "loaded Next", "waiter"], log);
        Assert.Equal("Next", Scenes.Active.Name);
    }

    sealed class Worker : SceneBehaviour
    {
        public List<string> Log = [];

        protected internal override void OnDestroyed() => Log.Add($"{Name} gone");

        /// <summary>
        /// Ring and Tick are called by the names given to CallLater and CallRepeating, so they must
        /// keep them.
        /// </summary>
        void Ring() => Log.Add("ring");

        void Tick() => Log.Add("tick");
    }
}
