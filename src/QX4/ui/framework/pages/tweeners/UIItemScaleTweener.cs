/// <summary>Animates its object's scale, relative to the scale at creation.</summary>
public class UIItemScaleTweener : UIItemVectorTweener
{
    Vector3 originalScale;

    protected override void InitTweenParams() => originalScale = Transform.LocalScale;

    protected override void UpdateValue(Vector3 value) => Transform.LocalScale = value * originalScale;
}
