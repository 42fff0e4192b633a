/*
 * Passes a bound flag on to a button and a graphic: the flag picks the graphic's colour and
 * decides whether the button is interactable. Either widget may be missing; the other is still
 * updated.
 */
namespace UIBinding;

/// <summary>Enables or disables a button, with a colour for each state.</summary>
public class VistaButtonColorInteractableBinding : BooleanBinding
{
    [Stored] public Color ActiveColor = Color.White;
    [Stored] public Color DeactiveColor = Color.White;
    [Stored] public Button? Button;
    [Stored] public Graphic? Graphic;

    protected override void FindWidgets()
    {
        FindWidget(ref Button);
        FindWidget(ref Graphic);
    }

    protected override void ApplyNewValue(bool newValue)
    {
        if (Graphic.Exists()) Graphic.Color = newValue ? ActiveColor : DeactiveColor;
        if (Button.Exists()) Button.Interactable = newValue;
    }
}
