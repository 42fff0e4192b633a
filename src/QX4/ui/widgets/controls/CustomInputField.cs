/// <summary>An input field that doesn't accept emoji.</summary>
public class CustomInputField : InputField
{
    protected override void OnCreated()
    {
        base.OnCreated();
        OnValidateInput = static (_, _, added) => char.IsSurrogate(added) ? '\0' : added;
        OnEndEdit.AddListener(EndEdit);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        OnValueChanged.RemoveAllListeners();
        OnEndEdit.RemoveAllListeners();
    }

    /// <summary>Takes over the shown text when the input ends.</summary>
    void EndEdit(string value)
    {
        if (LineType == LineType.MultiLineSubmit && TextComponent.Exists() && TextComponent.text != value) Text = TextComponent.text;
    }
}
