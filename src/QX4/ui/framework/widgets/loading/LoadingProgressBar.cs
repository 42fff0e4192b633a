using VistaExtend;

/// <summary>A progress bar that moves its right anchor, so that it follows its parent's width.</summary>
public class LoadingProgressBar : ProgressBar
{
    [Stored] public RectTransform? RectTransform;

    protected override void OnValidate() { }

    protected override void OnCreated()
    {
        if (!RectTransform.Exists()) RectTransform = Transform as RectTransform;
    }

    protected override void Show(float share)
    {
        if (RectTransform.Exists()) RectTransform.AnchorMax = new Vector2(share, 0.5f);
    }
}
