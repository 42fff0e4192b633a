public partial class Scheduler
{
    /// <summary>An action with its time.</summary>
    public class SchedulerInfo
    {
        public Action action;
        public bool isActivity = true;
        public bool isOnce;

        /// <summary>Runs in every frame, without a countdown.</summary>
        public bool isUpdate;

        /// <summary>Seconds between two runs.</summary>
        public float intervalTime;

        /// <summary>Seconds until the next run.</summary>
        public float countDown;

        /// <summary>Counts on in a pause.</summary>
        public bool isIgnoreTimeScale;

        /// <summary>Counts the frame's time down and starts anew at 0.</summary>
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
