public enum AsyncTaskState
{
    None = 0,
    Prepare = 1,
    DownLoading = 2,
    Failed = 3,
    Complete = 4,
}
