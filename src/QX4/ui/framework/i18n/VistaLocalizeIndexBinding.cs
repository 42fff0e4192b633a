namespace UIBinding;

/// <summary>Shows the text that the bound index picks.</summary>
public class VistaLocalizeIndexBinding : EntryIndexBinding
{
    [Stored] public Text? Label;

    /// <summary>Language keys stand between dollar signs.</summary>
    [Stored] public List<string> Formats = [];

    [Stored] public Modifier Modifier;

    protected override List<string> Entries => Formats;

    public void ApplyNewValue(string newValue)
    {
        if (Label.Exists()) Label.text = newValue;
    }

    protected override void FindWidgets() => FindWidget(ref Label);

    protected override void Show(string entry) => ApplyNewValue(TextBinding.ModifierText(Modifier, TextBinding.LocalizeFormat(entry, TextBinding.I18NModifier), null));
}
