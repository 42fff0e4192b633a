namespace UIBinding;

/// <summary>Keeps a number and a widget that is asked once a frame in step.</summary>
public abstract class PollingNumericBinding : NumericBinding
{
    /// <summary>Who hears of whose changes.</summary>
    [Stored] public BindingDirection Direction = BindingDirection.ModelToViewOnly;

    [Stored] public BindingInitialValue InitialValue;

    readonly Polling<double> polling;

    protected PollingNumericBinding() => polling = new(GetValue, ApplyNewPollingValue, SetValue, static (a, b) => Math.Abs(a - b) <= 1e-7);

    /// <summary>What the widget shows.</summary>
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
