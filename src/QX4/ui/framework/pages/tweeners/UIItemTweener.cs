/// <summary>Moves one part of a page when it is asked to.</summary>
public abstract class UIItemTweener : Tweener
{
    /// <summary>By which callers know it.</summary>
    [Stored] public string Id = "";

    /// <summary>A new tween each time.</summary>
    public abstract Tween? ForwardTweener { get; }

    public abstract Tween? ReverseTweener { get; }

    public abstract void SetImmediatelyTo();

    public abstract void SetImmediatelyFrom();

    public Tween? PlayForward() => ForwardTweener;

    public Tween? PlayReverse() => ReverseTweener;
}
