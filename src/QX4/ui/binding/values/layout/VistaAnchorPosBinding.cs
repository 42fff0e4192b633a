namespace UIBinding;

/// <summary>Sets the anchored position of its object.</summary>
public class VistaAnchorPosBinding : Vector2Binding
{
    protected override void ApplyNewValue(Vector2 value)
    {
        if (Transform is RectTransform rect) rect.AnchoredPosition = value;
    }
}
