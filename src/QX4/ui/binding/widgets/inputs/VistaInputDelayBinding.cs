namespace UIBinding;

/// <summary>Binds an input field's text. The model is updated when the player has finished.</summary>
public class VistaInputDelayBinding : VistaInputBinding
{
    protected override UiEvent<string> EventOf(InputField input) => input.OnEndEdit;
}
