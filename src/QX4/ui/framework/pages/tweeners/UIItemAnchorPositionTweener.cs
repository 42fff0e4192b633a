/// <summary>
/// Moves a rectangle's anchored position between two vectors, ignoring Z. An assigned rectangle is
/// kept; otherwise the object's own is looked up.
/// </summary>
public class UIItemAnchorPositionTweener : UIItemVectorTweener
{
    [Stored] public RectTransform? RectTransform;

    protected override void OnValidate() => InitTweenParams();

    protected override void InitTweenParams()
    {
        if (!RectTransform.Exists()) RectTransform = GetComponent<RectTransform>();
    }

    protected override void UpdateValue(Vector3 value)
    {
        if (RectTransform.Exists()) RectTransform.AnchoredPosition = new Vector2(value.X, value.Y);
    }
}
