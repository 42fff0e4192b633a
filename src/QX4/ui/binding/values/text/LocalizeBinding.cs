namespace UIBinding;

/// <summary>Shows a fixed text in the player's language. It is set when the component is created.</summary>
public abstract class LocalizeBinding : SceneBehaviour
{
    public Func<string, string>? CustomModifier;

    /// <summary>The text. Keys are written between dollar signs.</summary>
    [Stored] public string Format = "";

    [Stored] public Modifier Modifier;

    /// <summary>Sets the text. Without a format, the label is left to another binding.</summary>
    protected override void OnCreated()
    {
        if (Format != "") ApplyNewValue(TextBinding.ModifierText(Modifier, TextBinding.LocalizeFormat(Format, TextBinding.I18NModifier), CustomModifier));
    }

    protected abstract void ApplyNewValue(string nv);
}
