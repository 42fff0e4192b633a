namespace UIBinding;

/// <summary>Enables or disables a button, with a sprite for each state.</summary>
public class VistaButtonSpriteInteractableBinding : VistaActiveImageBinding
{
    [Stored] public Button? Button;

    protected override void FindWidgets()
    {
        base.FindWidgets();
        FindWidget(ref Button);
    }

    protected override void ApplyNewValue(bool newValue)
    {
        if (Button.Exists()) Button.Interactable = newValue;
        base.ApplyNewValue(newValue);
    }
}
