namespace UIBinding;

/// <summary>A fixed text in the player's language, put there when the component is created.</summary>
public abstract class LocalizeBinding : SceneBehaviour
{
    public Func<string, string>? CustomModifier;

    /// <summary>Keys stand between dollar signs.</summary>
    [Stored] public string Format = "";

    [Stored] public Modifier Modifier;

    protected override void OnCreated() =>
        ApplyNewValue(TextBinding.ModifierText(Modifier, TextBinding.LocalizeFormat(Format, TextBinding.I18NModifier), CustomModifier));

    protected abstract void ApplyNewValue(string nv);
}
