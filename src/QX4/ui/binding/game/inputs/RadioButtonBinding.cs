using VistaExtend;

namespace UIBinding;

/// <summary>Keeps the index of a group's chosen toggle and the model in step; -1 when none is on.</summary>
public class RadioButtonBinding : PollingNumericBinding
{
    [Stored] public RadioButton? RadioButton;

    protected override void FindWidgets() => FindWidget(ref RadioButton);

    protected override double GetValue() => RadioButton.OrNull()?.ActiveIndex ?? -1;

    protected override void ApplyNewPollingValue(double val) => RadioButton.OrNull()?.ActiveIndex = (int)val;
}
