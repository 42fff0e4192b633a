using VistaExtend;

namespace UIBinding;

/// <summary>Two-way binding of the index of the active toggle in a group; -1 for none.</summary>
public class RadioButtonBinding : PollingNumericBinding
{
    [Stored] public RadioButton? RadioButton;

    protected override void FindWidgets() => FindWidget(ref RadioButton);

    protected override double GetValue() => RadioButton.OrNull()?.ActiveIndex ?? -1;

    protected override void ApplyNewPollingValue(double val) => RadioButton.OrNull()?.ActiveIndex = (int)val;
}
