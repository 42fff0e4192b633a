/// <summary>
/// Builds tweens between two vectors in both directions and jumps to either end, passing the values
/// to UpdateValue, where subclasses apply them.
/// </summary>
public abstract class UIItemVectorTweener : GliderUIItemTweener
{
    [Stored] public Vector3 From = Vector3.One;
    [Stored] public Vector3 To = Vector3.One;

    public override Tween? ForwardTweener => Make(() => From, To, UpdateValue);

    public override Tween? ReverseTweener => Make(() => To, From, UpdateValue);

    public override void SetImmediatelyTo() => UpdateValue(To);

    public override void SetImmediatelyFrom() => UpdateValue(From);

    protected abstract void UpdateValue(Vector3 value);
}
