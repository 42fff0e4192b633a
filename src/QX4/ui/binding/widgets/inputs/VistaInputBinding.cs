/*
 * Copies text between the model and an input field: ApplyNewValue fills the field, and ApplyVal
 * passes typed text to SetValue. The flag isValueChangeFromMode is up while the model's text is
 * written, so ApplyVal ignores the event this raises.
 */
namespace UIBinding;

/// <summary>Two-way binding of an input field's text, updated with every character.</summary>
public class VistaInputBinding : TextBinding
{
    [Stored] public InputField? Input;

    bool isValueChangeFromMode;

    /// <summary>The event that reports the player's input.</summary>
    protected virtual UiEvent<string> EventOf(InputField input) => input.OnValueChanged;

    protected override void FindWidgets()
    {
        FindWidget(ref Input);
        // EventOf must give the same event here and in OnDestroyed, or the listener would stay
        // attached.
        if (Input.Exists()) EventOf(Input).AddListener(ApplyVal);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        if (Input.Exists()) EventOf(Input).RemoveListener(ApplyVal);
    }

    protected override void ApplyNewValue(string nv)
    {
        if (!Input.Exists()) return;
        isValueChangeFromMode = true;
        Input.Text = nv;
        isValueChangeFromMode = false;
    }

    void ApplyVal(string val)
    {
        if (!isValueChangeFromMode) SetValue(val);
    }
}
