namespace UIBinding;

/// <summary>Switches between two texts. Their language is the one at creation.</summary>
public class VistaActiveTextBinding : BooleanBinding
{
    [Stored] public string ActiveText = "";
    [Stored] public string DeactiveText = "";
    [Stored] public Text? Label;

    string? _localizedActiveText;
    string? _localizedDeactiveText;

    protected override void FindWidgets()
    {
        FindWidget(ref Label);
        _localizedActiveText = TextBinding.LocalizeFormat(ActiveText, TextBinding.I18NModifier);
        _localizedDeactiveText = TextBinding.LocalizeFormat(DeactiveText, TextBinding.I18NModifier);
    }

    protected override void ApplyNewValue(bool newValue)
    {
        if (Label.Exists()) Label.text = (newValue ? _localizedActiveText : _localizedDeactiveText) ?? "";
    }
}
