namespace UIBinding;

/// <summary>Keeps an input field and the model in step with every character.</summary>
public class VistaInputBinding : TextBinding
{
    [Stored] public InputField? Input;

    bool _isValueChangeFromMode;

    /// <summary>The event that brings what the player has typed.</summary>
    protected virtual UiEvent<string> EventOf(InputField input) => input.OnValueChanged;

    protected override void FindWidgets()
    {
        FindWidget(ref Input);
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
        _isValueChangeFromMode = true;
        Input.Text = nv;
        _isValueChangeFromMode = false;
    }

    void ApplyVal(string val)
    {
        if (!_isValueChangeFromMode) SetValue(val);
    }
}
