/// <summary>Delayed calls in real time, which also passes during a pause. A scene change cancels pending calls.</summary>
public class RealTimeInvoker : SceneBehaviour
{
    static RealTimeInvoker? mInst;

    readonly List<InvokerInfo> infoList = [];
    float mRealTime;

    /// <summary>Runs an action once, in the first frame after the delay in seconds.</summary>
    public static void InvokeDelay(Action? action, float delay)
    {
        var now = (float)Time.RealSinceStartup;
        if (!mInst.Exists())
        {
            mInst = new WorldObject("_RealTimeInvoker").AddComponent<RealTimeInvoker>();
            mInst.mRealTime = now;
        }

        if (action != null) mInst.infoList.Add(new InvokerInfo(action, now + Math.Max(delay, 0)));
    }

    /// <summary>
    /// Runs the calls that are due, in the order in which they were added. If one fails, the others still run. Calls that they add wait for the next
    /// frame.
    /// </summary>
    protected override void OnUpdate()
    {
        mRealTime = (float)Time.RealSinceStartup;
        for (int i = 0, left = infoList.Count; left > 0 && i < infoList.Count; left--)
        {
            var info = infoList[i];
            if (mRealTime < info.invokeTime)
            {
                i++;
                continue;
            }

            infoList.RemoveAt(i);
            try
            {
                info.action();
            }
            catch (Exception error)
            {
                Log.Exception(error, this);
            }
        }
    }

    protected override void OnDestroyed()
    {
        infoList.Clear();
        mInst = null;
    }

    readonly record struct InvokerInfo(Action action, float invokeTime);
}
