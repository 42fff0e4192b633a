namespace UIBinding;

/// <summary>Base of two-way bindings to a number for widgets without change events, which are checked once a frame.</summary>
public abstract class PollingNumericBinding : NumericBinding
{
    /// <summary>The direction in which changes are passed on.</summary>
    [Stored] public BindingDirection Direction = BindingDirection.ModelToViewOnly;

    [Stored] public BindingInitialValue InitialValue;

    readonly Polling<double> polling;

    protected PollingNumericBinding() => polling = new(GetValue, ApplyNewPollingValue, SetValue, static (a, b) => Math.Abs(a - b) <= 1e-7);

    /// <summary>The widget's value.</summary>
    protected new abstract double GetValue();

    protected abstract void ApplyNewPollingValue(double val);

    protected override void OnCreated()
    {
        base.OnCreated();
        if (InitialValue == BindingInitialValue.TakeFromView) polling.TakeFromView();
    }

    protected override void OnUpdate() => polling.Step(Direction);

    protected override void ApplyNewValue(double val) => polling.Show(val, Direction, InitialValue);
}
