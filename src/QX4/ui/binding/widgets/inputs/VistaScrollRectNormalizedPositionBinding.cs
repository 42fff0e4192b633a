namespace UIBinding;

/// <summary>Keeps the place of a list and the model in step, from 0 to 1.</summary>
public class VistaScrollRectNormalizedPositionBinding : PollingNumericBinding
{
    [Stored] public bool Horizontal = true;
    [Stored] public ScrollRect? ScrollRect;

    protected override void FindWidgets() => FindWidget(ref ScrollRect);

    protected override double GetValue()
    {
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
