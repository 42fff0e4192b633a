/// <summary>
/// Animates one vector between From and To as a page opens and closes. Subclasses prepare in
/// InitTweenParams at creation and apply the values in UpdateValue.
/// </summary>
public abstract class GliderPageTweener : PageTweener
{
    [Stored] public Vector3 From = Vector3.One;
    [Stored] public Vector3 To = Vector3.One;

    public override Tween? ForwardTweener => Make(() => From, To, UpdateValue);

    public override Tween? ReverseTweener => Make(() => To, From, UpdateValue);

    public override void InitOnCreate() => UpdateValue(From);

    protected override void OnCreated() => InitTweenParams();

    protected abstract void InitTweenParams();

    protected abstract void UpdateValue(Vector3 value);
}
