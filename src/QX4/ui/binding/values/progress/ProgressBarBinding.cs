namespace UIBinding;

/// <summary>Sets a progress bar to a number's position in its range.</summary>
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
