/// <summary>Delays showing and hiding a page without animating anything.</summary>
public class PageEmptyTweener : PageTweener
{
    [Stored] public float _from;
    [Stored] public float _to = 1;

    public override Tween? ForwardTweener => Make(() => _from, _to, _ => { });

    public override Tween? ReverseTweener => Make(() => _to, _from, _ => { });

    public override void InitOnCreate() { }
}
