/// <summary>Base of the animations that run when a page opens, and backwards when it closes.</summary>
public abstract class PageTweener : Tweener
{
    /// <summary>Creates the opening animation. Each call returns a new tween.</summary>
    public abstract Tween? ForwardTweener { get; }

    public abstract Tween? ReverseTweener { get; }

    /// <summary>Moves the object to the animation's start.</summary>
    public abstract void InitOnCreate();
}
