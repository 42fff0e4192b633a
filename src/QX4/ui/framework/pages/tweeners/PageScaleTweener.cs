/// <summary>Animates a page's scale, relative to the scale at creation.</summary>
public class PageScaleTweener : GliderPageTweener
{
    Vector3 originalScale;

    public PageScaleTweener() => From = new Vector3(1.1f);

    protected override void InitTweenParams() => originalScale = Transform.LocalScale;

    protected override void UpdateValue(Vector3 value) => Transform.LocalScale = value * originalScale;
}
