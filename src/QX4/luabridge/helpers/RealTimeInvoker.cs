/// <summary>Delayed calls on real time, paused or not. A scene change drops those that still wait.</summary>
public class RealTimeInvoker : SceneBehaviour
{
    static RealTimeInvoker? mInst;

    readonly List<InvokerInfo> infoList = [];
    float mRealTime;

    /// <summary>Runs the action once, in the first frame after so many seconds.</summary>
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

    /// <summary>Calls that are due run in the order in which they were added. A failing one holds up no other; what they add waits for the next frame.</summary>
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
