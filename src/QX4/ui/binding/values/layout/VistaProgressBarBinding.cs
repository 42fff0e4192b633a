namespace UIBinding;

/// <summary>Sets a <see cref="VistaExtend.ProgressBar"/> to a number's position in its range.</summary>
public class VistaProgressBarBinding : CustomBoundsNumericBinding
{
    [Stored] public VistaExtend.ProgressBar? ProgressBar;

    protected override void FindWidgets() => FindWidget(ref ProgressBar);

    protected override void ApplyNewCustomBoundsValue(double val) => ProgressBar.OrNull()?.Value = (float)val;
}
