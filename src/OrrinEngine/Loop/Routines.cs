/*
 * Advances the routines that components start. Start runs a new routine's first step at once and
 * lists it if it isn't done, and Run advances the listed ones whose Moment matches. A done routine
 * stays listed until Run drops it at the end of a pass.
 */
using System.Collections;

namespace OrrinEngine;

static class Routines
{
    static readonly List<Routine> running = [];

    [KeptState("It is empty between calls.")]
    static readonly Stack<Routine> starting = new(); // in their first step

    public static Routine Start(SceneBehaviour owner, IEnumerator steps)
    {
        var routine = new Routine(owner, steps);
        if (!owner.Exists() || !owner.WorldObject.ActiveInScene)
        {
            Log.Error($"\"{owner.Name}\" is inactive, so its routine did not start.", owner);
            routine.Stop();
            return routine;
        }

        starting.Push(routine);
        routine.Advance();
        starting.Pop();
        if (!routine.IsDone) running.Add(routine);
        return routine;
    }

    public static void StopAll(SceneBehaviour owner)
    {
        foreach (var routine in running)
            if (routine.Owner == owner)
                routine.Stop();

        // A routine is listed as running only after its first step, so one still in that step is
        // found here.
        foreach (var routine in starting)
            if (routine.Owner == owner)
                routine.Stop();
    }

    public static void Run(Moment moment)
    {
        // Advance can start further routines; with the count taken first, those wait for a later
        // pass.
        var count = running.Count;
        for (var i = 0; i < count; i++)
        {
            var routine = running[i];
            if (!routine.IsDone && routine.Moment == moment) routine.Advance();
        }

        running.RemoveAll(static routine => routine.IsDone);
    }

    [ResetInOrder]
    public static void Reset() => running.Clear();
}
