using UIBinding;

namespace ZarnGUI;

/// <summary>Puts the corners of its object at one of two pairs of offsets from its anchors.</summary>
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
