namespace UIBinding;

/// <summary>Keeps a slider and a number's share of its range in step.</summary>
public class VistaSliderBinding : PollingCustomBoundsNumericBinding
{
    [Stored] public Slider? Slider;

    protected override void FindWidgets() => FindWidget(ref Slider);

    protected override double GetValue() => Slider.Exists() ? Slider.Value : 0;

    protected override void ApplyNewPollingCustomBoundsValue(double val)
    {
        if (Slider.Exists()) Slider.Value = (float)val;
    }
}
