/*
 * Shows one of two texts by the bound condition. FindWidgets localizes both once, and
 * ApplyNewValue only picks between the stored results.
 */
namespace UIBinding;

/// <summary>Switches between two texts. Their language is the one at creation.</summary>
public class VistaActiveTextBinding : BooleanBinding
{
    [Stored] public string ActiveText = "";
    [Stored] public string DeactiveText = "";
    [Stored] public Text? Label;

    string? localizedActiveText;
    string? localizedInactiveText;

    protected override void FindWidgets()
    {
        FindWidget(ref Label);
        localizedActiveText = TextBinding.LocalizeFormat(ActiveText, TextBinding.I18NModifier);
        localizedInactiveText = TextBinding.LocalizeFormat(DeactiveText, TextBinding.I18NModifier);
    }

    protected override void ApplyNewValue(bool newValue)
    {
        // The localized fields are null until FindWidgets has run; the label would then be
        // emptied.
        if (Label.Exists()) Label.text = (newValue ? localizedActiveText : localizedInactiveText) ?? "";
    }
}
