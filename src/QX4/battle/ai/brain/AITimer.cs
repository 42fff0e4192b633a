namespace Zarn;

/// <summary>A due time on the game clock. A timer that was never started is due.</summary>
struct AITimer
{
    float dueTime;

    public readonly bool IsDue => Time.Now > dueTime;

    public void Start(float seconds) => dueTime = Time.Now + seconds;

    /// <summary>True at most once per interval. When the timer is due, it restarts.</summary>
    public bool Every(float seconds)
    {
        if (!IsDue) return false;
        Start(seconds);
        return true;
    }
}
