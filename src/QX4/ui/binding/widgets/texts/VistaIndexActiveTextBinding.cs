namespace UIBinding;

/// <summary>Shows one of several texts by index, in the current language.</summary>
public class VistaIndexActiveTextBinding : IndexActiveBinding
{
    [Stored] public Text? Label;
    [Stored] public List<string> Texts = [];

    protected override void FindWidgets() => FindWidget(ref Label);

    protected override void ApplyNewValue(int index)
    {
        if (Label.Exists() && Texts.Count > 0) Label.text = TextBinding.LocalizeFormat(Choose(Texts, index), TextBinding.I18NModifier);
    }
}
