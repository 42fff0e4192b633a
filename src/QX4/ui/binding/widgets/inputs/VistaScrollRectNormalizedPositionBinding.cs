/*
 * Reads and writes one axis of a scroll rect, chosen by Horizontal. GetValue supplies the current
 * position to the polling base class, and ApplyNewPollingValue sets it from the model, so no
 * listener is registered here.
 */
namespace UIBinding;

/// <summary>Two-way binding of a list's scroll position, from 0 to 1.</summary>
public class VistaScrollRectNormalizedPositionBinding : PollingNumericBinding
{
    [Stored] public bool Horizontal = true;
    [Stored] public ScrollRect? ScrollRect;

    protected override void FindWidgets() => FindWidget(ref ScrollRect);

    protected override double GetValue()
    {
        // Without a scroll rect the position counts as 0.
        if (!ScrollRect.Exists()) return 0;
        return Horizontal ? ScrollRect.HorizontalNormalizedPosition : ScrollRect.VerticalNormalizedPosition;
    }

    protected override void ApplyNewPollingValue(double val)
    {
        if (!ScrollRect.Exists()) return;
        if (Horizontal) ScrollRect.HorizontalNormalizedPosition = (float)val;
        else ScrollRect.VerticalNormalizedPosition = (float)val;
    }
}
