/// <summary>How a tween repeats.</summary>
public enum LoopType
{
    Restart = 0,
    Yoyo = 1,
}
