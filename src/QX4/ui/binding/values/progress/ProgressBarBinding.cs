namespace UIBinding;

/// <summary>Fills a bar by a number's share of its range.</summary>
public class ProgressBarBinding : CustomBoundsNumericBinding
{
    [Stored] public AbstractProgressBar? ProgressBar;

    protected override void ApplyNewCustomBoundsValue(double val)
    {
        if (ProgressBar.Exists()) ProgressBar.Value = (float)val;
    }

    protected override void OnValidate()
    {
        base.OnValidate();
        FindWidget(ref ProgressBar);
    }
}
