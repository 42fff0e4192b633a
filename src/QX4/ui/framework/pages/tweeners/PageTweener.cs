/// <summary>Moves a part of a page when the page comes in, and back when it goes.</summary>
public abstract class PageTweener : Tweener
{
    /// <summary>A new tween each time.</summary>
    public abstract Tween? ForwardTweener { get; }

    public abstract Tween? ReverseTweener { get; }

    /// <summary>Puts it where the forward tween starts.</summary>
    public abstract void InitOnCreate();
}
