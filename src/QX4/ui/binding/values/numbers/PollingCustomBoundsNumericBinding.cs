namespace UIBinding;

/// <summary>Base of two-way bindings between a number and a widget that shows its position in a range.</summary>
public abstract class PollingCustomBoundsNumericBinding : CustomBoundsNumericBinding
{
    /// <summary>The direction in which changes are passed on.</summary>
    [Stored] public BindingDirection Direction = BindingDirection.ModelToViewOnly;

    [Stored] public BindingInitialValue InitialValue;

    readonly Polling<double> polling;

    protected PollingCustomBoundsNumericBinding() => polling = new(GetValue, ApplyNewPollingCustomBoundsValue, SetCustomBoundsNumericValue, static (a, b) => Math.Abs(a - b) <= 1e-7);

    /// <summary>The widget's value.</summary>
    protected new abstract double GetValue();

    protected abstract void ApplyNewPollingCustomBoundsValue(double val);

    protected override void OnCreated()
    {
        base.OnCreated();
        if (InitialValue == BindingInitialValue.TakeFromView) polling.TakeFromView();
    }

    protected override void OnUpdate() => polling.Step(Direction);

    protected override void ApplyNewCustomBoundsValue(double val) => polling.Show(val, Direction, InitialValue);
}
