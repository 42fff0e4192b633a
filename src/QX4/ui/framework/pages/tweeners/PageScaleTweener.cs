/// <summary>Scales its object by factors of the scale that it was created with.</summary>
public class PageScaleTweener : GliderPageTweener
{
    Vector3 originalScale;

    public PageScaleTweener() => From = new Vector3(1.1f);

    protected override void InitTweenParams() => originalScale = Transform.LocalScale;

    protected override void UpdateValue(Vector3 value) => Transform.LocalScale = value * originalScale;
}
