/*
 * Supplies the base's animation with an opacity: the base reads and writes Value, takes its
 * targets from Ends and mixes them with Blend.
 */
namespace ZarnGUI;

/// <summary>Animates the opacity of a canvas group; by default the one on the same object.</summary>
public class VistaAlphaCurve : CurveBinding<float>
{
    [Stored] public CanvasGroup? CanvasGroup;
    [Stored] public float ActiveAlpha = 1;
    [Stored] public float DeactiveAlpha = 1;

    protected override float Value
    {
        get => CanvasGroup.OrNull()?.Alpha ?? 1;
        set => CanvasGroup.OrNull()?.Alpha = value;
    }

    protected override (float, float) Ends => (ActiveAlpha, DeactiveAlpha);

    public bool SetAlpha(int Status) => Jump(Status);

    public float GetAlpha(bool active) => End(active);

    protected override float Blend(float from, float to, float share) => float.Lerp(from, to, share);

    protected override void FindWidgets()
    {
        // The group has to be known before the base stores Value for Normal; with no group, 1
        // would be stored.
        FindWidget(ref CanvasGroup);
        base.FindWidgets();
    }
}
