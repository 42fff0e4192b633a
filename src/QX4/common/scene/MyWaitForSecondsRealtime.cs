/// <summary>Waits for some real time, counted from the first check. It can be reused.</summary>
public class MyWaitForSecondsRealtime(float time) : Wait
{
    const double NotWaiting = -1;

    double m_WaitUntilTime = NotWaiting;

    public float waitTime { get; set; } = time;

    public bool KeepWaiting
    {
        get
        {
            if (m_WaitUntilTime < 0) m_WaitUntilTime = Time.RealSinceStartup + waitTime;
            if (Time.RealSinceStartup < m_WaitUntilTime) return true;
            Reset();
            return false;
        }
    }

    public void Reset() => m_WaitUntilTime = NotWaiting;

    protected override bool IsOver(in WaitStart start) => !KeepWaiting;
}
