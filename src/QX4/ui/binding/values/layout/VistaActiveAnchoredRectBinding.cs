using UIBinding;

namespace ZarnGUI;

/// <summary>Switches the offsets of an object's corners from its anchors between two pairs.</summary>
public class VistaActiveAnchoredRectBinding : BooleanBinding
{
    [Stored] public Vector2 ActiveOffsetMin;
    [Stored] public Vector2 ActiveOffsetMax;
    [Stored] public Vector2 DeactiveOffsetMin;
    [Stored] public Vector2 DeactiveOffsetMax;

    protected override void ApplyNewValue(bool newValue)
    {
        if (Transform is RectTransform rect) (rect.OffsetMin, rect.OffsetMax) = newValue ? (ActiveOffsetMin, ActiveOffsetMax) : (DeactiveOffsetMin, DeactiveOffsetMax);
    }
}
