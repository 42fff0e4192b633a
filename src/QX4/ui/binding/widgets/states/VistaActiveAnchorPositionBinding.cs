/*
 * Moves its own RectTransform to one of two stored positions by the bound condition; with any
 * other transform it does nothing.
 */
namespace UIBinding;

/// <summary>Switches its object between two anchored positions.</summary>
public class VistaActiveAnchorPositionBinding : BooleanBinding
{
    [Stored] public Vector2 ActivePosition;
    [Stored] public Vector2 DeactivePosition;

    protected override void ApplyNewValue(bool newValue)
    {
        if (Transform is RectTransform rect) rect.AnchoredPosition = newValue ? ActivePosition : DeactivePosition;
    }
}
