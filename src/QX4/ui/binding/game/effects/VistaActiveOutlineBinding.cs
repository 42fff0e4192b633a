/*
 * Hides the outline by setting its distance to zero, not by disabling it. FindWidgets must read
 * the authored distance before the first value overwrites it.
 */
using Lintel.Vista.Effects;

namespace UIBinding;

/// <summary>Shows or hides the outline effect on its object.</summary>
public class VistaActiveOutlineBinding : BooleanBinding
{
    OutlineShadow? component;
    Vector2 originDistance;

    protected override void FindWidgets()
    {
        FindWidget(ref component);
        if (component.Exists()) originDistance = component.outlineEffectDistance;
    }

    protected override void ApplyNewValue(bool newValue) => component.OrNull()?.outlineEffectDistance = newValue ? originDistance : Vector2.Zero;
}
