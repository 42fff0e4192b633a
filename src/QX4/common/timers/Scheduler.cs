using Zarn;

/// <summary>Runs actions every frame, once after a delay, or at intervals. Newer ones run first. An action is identified by its delegate.</summary>
public partial class Scheduler : MonoSingleton<Scheduler>
{
    readonly List<SchedulerInfo> actions = [];
    int left; // entries that a running pass has not reached yet

    /// <summary>Runs an action after a delay and then at intervals.</summary>
    public void Run(Action action, float time, float rate, bool isIgnoreTimeScale = false) =>
        actions.Add(new SchedulerInfo { action = action, countDown = time, intervalTime = rate, isIgnoreTimeScale = isIgnoreTimeScale });

    [PublicApi]
    public void RunOnce(Action? action, float time, bool isIgnoreTimeScale = false)
    {
        if (action != null) actions.Add(new SchedulerInfo { action = action, isOnce = true, countDown = time, isIgnoreTimeScale = isIgnoreTimeScale });
    }

    /// <summary>Runs an action every frame.</summary>
    [PublicApi]
    public void RunUpdate(Action? action)
    {
        if (action != null) actions.Add(new SchedulerInfo { action = action, isUpdate = true });
    }

    /// <summary>Stops the countdown until it is resumed.</summary>
    public void Pause(Action? action) => SetActivity(action, false);

    public void Resume(Action? action) => SetActivity(action, true);

    [PublicApi]
    public void PauseAll() => actions.ForEach(info => info.isActivity = false);

    [PublicApi]
    public void ResumeAll() => actions.ForEach(info => info.isActivity = true);

    /// <summary>True if the action is scheduled, even if it is paused.</summary>
    [PublicApi]
    public bool IsHaveAction(Action? action) => IndexOf(action) >= 0;

    [PublicApi]
    public void Unschedule(Action? action)
    {
        var index = IndexOf(action);
        if (index >= 0) RemoveAt(index);
    }

    [PublicApi]
    public void UnscheduleAll()
    {
        actions.Clear();
        left = 0;
    }

    protected override void Construct()
    {
        WorldObject.Name = nameof(Scheduler);
        Engine.Keep(WorldObject);
    }

    protected override void Release() { }

    protected override void OnUpdate()
    {
        for (left = actions.Count; left > 0;)
        {
            var info = actions[--left];
            if (!info.IsDue()) continue;
            if (info.isOnce) RemoveAt(actions.IndexOf(info));
            try
            {
                info.action();
            }
            catch (Exception error)
            {
                Log.Exception(error); // the others go on
            }
        }
    }

    void SetActivity(Action? action, bool active)
    {
        var index = IndexOf(action);
        if (index >= 0) actions[index].isActivity = active;
    }

    int IndexOf(Action? action) => action == null ? -1 : actions.FindIndex(info => info.action == action);

    /// <summary>Removes a task. A running pass continues with the right one.</summary>
    void RemoveAt(int index)
    {
        actions.RemoveAt(index);
        if (index < left) left--;
    }
}
