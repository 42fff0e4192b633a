/// <summary>Base of animations for single parts of a page, which are started by code.</summary>
public abstract class UIItemTweener : Tweener
{
    /// <summary>The name by which callers find the animation.</summary>
    [Stored] public string Id = "";

    /// <summary>Creates the forward animation. Each call returns a new tween.</summary>
    public abstract Tween? ForwardTweener { get; }

    public abstract Tween? ReverseTweener { get; }

    public abstract void SetImmediatelyTo();

    public abstract void SetImmediatelyFrom();

    public Tween? PlayForward() => ForwardTweener;

    public Tween? PlayReverse() => ReverseTweener;
}
