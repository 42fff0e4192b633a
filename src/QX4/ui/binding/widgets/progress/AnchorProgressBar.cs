namespace UIBinding;

/// <summary>A progress bar that moves its right or lower edge within its parent.</summary>
public class AnchorProgressBar : AbstractProgressBar
{
    [Stored] public RectTransform? RectTransform;

    protected override void Show(float value)
    {
        if (!RectTransform.Exists()) RectTransform = GetComponent<RectTransform>();
        if (!RectTransform.Exists()) return;
        if (Direction == ProgressBarDirection.Horizontal) RectTransform.AnchorMax = RectTransform.AnchorMax with { X = value };
        else RectTransform.AnchorMin = RectTransform.AnchorMin with { Y = 1 - value };
    }
}
