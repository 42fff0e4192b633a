/*
 * Passes the bound condition straight to the widget's Interactable property, and does nothing if
 * no widget is found.
 */
namespace UIBinding;

/// <summary>Enables or disables a widget.</summary>
public class VistaInteractableBinding : BooleanBinding
{
    [Stored] public Selectable? Selectable;

    protected override void FindWidgets() => FindWidget(ref Selectable);

    protected override void ApplyNewValue(bool newValue)
    {
        if (Selectable.Exists()) Selectable.Interactable = newValue;
    }
}
