namespace Zarn;

/// <summary>Runs callbacks once, as soon as their conditions hold. Callbacks may register, cancel and clear calls.</summary>
public partial class Invoker : MonoSingletonAC<Invoker>
{
    readonly List<InvokEvent> eventList = [];
    int eventID = 1;
    int next; // the call that a running pass looks at next

    /// <summary>Cancels all calls. Does not create the invoker if there is none.</summary>
    public static void Clear()
    {
        if (Exist) Inst.Cancel(_ => true, needRemove: true);
    }

    /// <summary>Runs the callback in the first frame in which the condition holds. Returns the call's id.</summary>
    public int InvokeEventWhile(Action? callback, Func<bool> cond, int groupId)
    {
        eventList.Add(new InvokEvent { id = ++eventID, groupId = groupId, callback = callback, cond = cond });
        return eventID;
    }

    /// <summary>Runs the callback after some seconds of game time, which nearly stands still in a pause.</summary>
    public int InvokeDelay(Action? callback, float delay, int groupId = 0)
    {
        var start = Time.Now;
        return InvokeEventWhile(callback, () => Time.Now - start > delay, groupId);
    }

    /// <summary>Runs the callback after some seconds of real time.</summary>
    public int InvokeDelayRealTime(Action? callback, float delayRealTime, int groupId = 0)
    {
        var start = Time.RealSinceStartup;
        return InvokeEventWhile(callback, () => Time.RealSinceStartup - start > delayRealTime, groupId);
    }

    /// <summary>Cancels a call. True if it was still pending.</summary>
    /// <param name="needRemove">True removes the call from the list now instead of in the next frame.</param>
    public bool CancelInvokeEvent(int evtId, bool needRemove = false) => Cancel(call => call.id == evtId, needRemove);

    /// <summary>Cancels all calls of a group. True if any was still pending.</summary>
    /// <inheritdoc cref="CancelInvokeEvent"/>
    [PublicApi]
    public bool CancelInvokeEventByGroupId(int groupId, bool needRemove = false) => Cancel(call => call.groupId == groupId, needRemove);

    /// <summary>Runs a pending call now, whatever its condition. False if there is none with this id.</summary>
    [PublicApi]
    public bool ImmediatelyInvokeEvent(int evtId) => RunNow(call => call.id == evtId);

    /// <summary>Runs all pending calls of a group now. False if there are none.</summary>
    [PublicApi]
    public bool ImmediatelyInvokeEventByGroupId(int groupId) => RunNow(call => call.groupId == groupId);

    protected override void Construct()
    {
        WorldObject.Name = "Invoker";
        Engine.Keep(WorldObject);
    }

    protected override void Release() { }

    protected override void OnUpdate()
    {
        for (next = 0; next < eventList.Count;)
        {
            var call = eventList[next++];
            if (call.IsPending && !IsOver(call)) continue;
            var index = eventList.IndexOf(call);
            if (index >= 0) RemoveAt(index);
        }
    }

    /// <summary>Runs the call if its condition holds. A failure ends it too.</summary>
    static bool IsOver(InvokEvent call)
    {
        try
        {
            if (!call.cond()) return false;
            call.Run();
        }
        catch (Exception error)
        {
            Log.Exception(error);
        }

        return true;
    }

    bool Cancel(Predicate<InvokEvent> match, bool needRemove)
    {
        var wasPending = false;
        for (var i = eventList.Count - 1; i >= 0; i--)
        {
            var call = eventList[i];
            if (!match(call)) continue;
            wasPending |= call.IsPending;
            call.id = InvokEvent.Over;
            if (needRemove) RemoveAt(i);
        }

        return wasPending;
    }

    bool RunNow(Predicate<InvokEvent> match)
    {
        var calls = eventList.FindAll(call => call.IsPending && match(call));
        foreach (var call in calls) call.Run();
        return calls.Count > 0;
    }

    /// <summary>Removes a call. A running pass continues with the right one.</summary>
    void RemoveAt(int index)
    {
        eventList.RemoveAt(index);
        if (index < next) next--;
    }
}
