namespace UIBinding;

/// <summary>Two-way binding between a slider and a number in a range.</summary>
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
