namespace Zarn;

public partial class Invoker
{
    /// <summary>A registered callback with its condition.</summary>
    public class InvokEvent
    {
        internal const int Over = -1;

        public int id;

        /// <summary>The group of the call; 0 for none.</summary>
        public int groupId;
        public Action? callback;
        public Func<bool> cond;

        internal bool IsPending => id > 0;

        /// <summary>Runs the call unless it has ended.</summary>
        internal void Run()
        {
            if (!IsPending) return;
            id = Over;
            callback?.Invoke();
        }
    }
}
