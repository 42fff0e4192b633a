namespace UIBinding;

/// <summary>Keeps a vector and a widget that is asked once a frame in step.</summary>
public abstract class PollingVector3Binding : Vector3Binding
{
    /// <summary>Who hears of whose changes.</summary>
    [Stored] public BindingDirection Direction = BindingDirection.ModelToViewOnly;

    [Stored] public BindingInitialValue InitialValue;

    readonly Polling<Vector3> polling;

    protected PollingVector3Binding() => polling = new(GetValue, ApplyNewPollingValue, SetValue, Mathx.Same);

    /// <summary>What the widget shows.</summary>
    protected abstract Vector3 GetValue();

    protected abstract void ApplyNewPollingValue(Vector3 val);

    protected override void OnCreated()
    {
        base.OnCreated();
        if (InitialValue == BindingInitialValue.TakeFromView) polling.TakeFromView();
    }

    protected override void OnUpdate() => polling.Step(Direction);

    protected override void ApplyNewValue(Vector3 val) => polling.Show(val, Direction, InitialValue);
}
