/*
 * Writes the value to the graphic's raycast flag alone, so its visibility stays as it is; without
 * a graphic nothing happens.
 */
namespace UIBinding;

/// <summary>Switches whether a graphic receives pointer events.</summary>
public class VistaActiveGraphicRaycastBinding : BooleanBinding
{
    [Stored] public Graphic? _graphic;

    protected override void FindWidgets() => FindWidget(ref _graphic);

    protected override void ApplyNewValue(bool newValue)
    {
        if (_graphic.Exists()) _graphic.RaycastTarget = newValue;
    }
}
