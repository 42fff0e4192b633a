/// <summary>Waits for some real time, counted from the first check. It can be reused.</summary>
[PublicApi]
public class MyWaitForSecondsRealtime(float time) : Wait
{
    const double NotWaiting = -1;

    double waitUntilTime = NotWaiting;

    public float waitTime { get; set; } = time;

    public bool KeepWaiting
    {
        get
        {
            if (waitUntilTime < 0) waitUntilTime = Time.RealSinceStartup + waitTime;
            if (Time.RealSinceStartup < waitUntilTime) return true;
            Reset();
            return false;
        }
    }

    public void Reset() => waitUntilTime = NotWaiting;

    protected override bool IsOver(in WaitStart start) => !KeepWaiting;
}
