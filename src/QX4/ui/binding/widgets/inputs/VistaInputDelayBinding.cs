namespace UIBinding;

/// <summary>Tells the model what was typed once the player has finished.</summary>
public class VistaInputDelayBinding : VistaInputBinding
{
    protected override UiEvent<string> EventOf(InputField input) => input.OnEndEdit;
}
