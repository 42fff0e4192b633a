namespace UIBinding;

/// <summary>A fixed text in the player's language, put there when the component is created.</summary>
public abstract class LocalizeBinding : SceneBehaviour
{
    public Func<string, string>? CustomModifier;

    /// <summary>Keys stand between dollar signs.</summary>
    [Stored] public string Format = "";

    [Stored] public Modifier Modifier;

    /// <summary>Without a format it leaves the label to another binding.</summary>
    protected override void OnCreated()
    {
        if (Format != "") ApplyNewValue(TextBinding.ModifierText(Modifier, TextBinding.LocalizeFormat(Format, TextBinding.I18NModifier), CustomModifier));
    }

    protected abstract void ApplyNewValue(string nv);
}
