/*
 * Writes the bound number to the canvas group's alpha, narrowed to float, and does nothing without
 * a group.
 */
namespace UIBinding;

/// <summary>Sets the opacity of a canvas group.</summary>
public class VistaCanvasGroupAlphaBinding : NumericBinding
{
    [Stored] public CanvasGroup? CanvasGroup;

    protected override void FindWidgets() => FindWidget(ref CanvasGroup);

    protected override void ApplyNewValue(double val)
    {
        if (CanvasGroup.Exists()) CanvasGroup.Alpha = (float)val;
    }
}
