/*
 * Writes one of two size deltas by the bound condition. A size delta is relative to the anchors,
 * so it equals the actual size only where these coincide.
 */
namespace UIBinding;

/// <summary>Switches a rectangle between two size deltas.</summary>
public class ActiveRectSizeValueBinding : BooleanBinding
{
    [Stored] public Vector2 ActiveSize = new(100, 100);
    [Stored] public Vector2 DeactiveSize = new(100, 100);
    [Stored] public RectTransform? RectTransform;

    protected override void FindWidgets() => FindWidget(ref RectTransform);

    protected override void ApplyNewValue(bool newValue)
    {
        if (RectTransform.Exists()) RectTransform.SizeDelta = newValue ? ActiveSize : DeactiveSize;
    }
}
