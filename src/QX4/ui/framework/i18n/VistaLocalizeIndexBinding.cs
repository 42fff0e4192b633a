namespace UIBinding;

/// <summary>Shows a text from a list by index.</summary>
public class VistaLocalizeIndexBinding : EntryIndexBinding
{
    [Stored] public Text? Label;

    /// <summary>The texts. Keys are written between dollar signs.</summary>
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
