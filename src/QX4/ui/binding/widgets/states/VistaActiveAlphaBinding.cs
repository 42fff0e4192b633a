/*
 * Sets the canvas group's alpha to one of two stored values as the bound condition turns true or
 * false. The group is looked up in OnValidate instead of FindWidgets.
 */
namespace UIBinding;

/// <summary>Switches a canvas group between two opacities.</summary>
public class VistaActiveAlphaBinding : BooleanBinding
{
    [Stored] public float ActiveAlpha = 1;
    [Stored] public CanvasGroup? CanvasGroup;
    [Stored] public float DeactiveAlpha;

    protected override void OnValidate()
    {
        base.OnValidate();
        FindWidget(ref CanvasGroup);
    }

    protected override void ApplyNewValue(bool newValue)
    {
        if (CanvasGroup.Exists()) CanvasGroup.Alpha = newValue ? ActiveAlpha : DeactiveAlpha;
    }
}
