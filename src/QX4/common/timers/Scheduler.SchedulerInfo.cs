public partial class Scheduler
{
    /// <summary>A scheduled action.</summary>
    public class SchedulerInfo
    {
        public Action action;
        public bool isActivity = true;
        public bool isOnce;

        /// <summary>Runs the action every frame, without a countdown.</summary>
        public bool isUpdate;

        /// <summary>Seconds between two runs.</summary>
        public float intervalTime;

        /// <summary>Seconds until the next run.</summary>
        public float countDown;

        /// <summary>Uses real time, which also passes during a pause.</summary>
        public bool isIgnoreTimeScale;

        /// <summary>Subtracts the frame's time. True when none is left; the time then starts again.</summary>
        internal bool IsDue()
        {
            if (!isActivity || isUpdate) return isActivity;
            countDown -= isIgnoreTimeScale ? Time.UnscaledDelta : Time.Delta;
            if (countDown > 0) return false;
            countDown = intervalTime;
            return true;
        }
    }
}
