/*
 * Puts the combined string that MultiTextBinding delivers into the label, if there is one.
 */
namespace UIBinding;

/// <summary>Shows several values in one label.</summary>
public class VistaMultiTextBinding : MultiTextBinding
{
    [Stored] public Text? Label;

    protected override void FindWidgets() => FindWidget(ref Label);

    protected override void ApplyNewValue(string nv)
    {
        if (Label.Exists()) Label.text = nv;
    }
}
