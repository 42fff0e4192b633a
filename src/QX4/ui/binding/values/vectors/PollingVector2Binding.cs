namespace UIBinding;

/// <summary>Keeps a vector and a widget that is asked once a frame in step.</summary>
public abstract class PollingVector2Binding : Vector2Binding
{
    /// <summary>Who hears of whose changes.</summary>
    [Stored] public BindingDirection Direction = BindingDirection.ModelToViewOnly;

    [Stored] public BindingInitialValue InitialValue;

    readonly Polling<Vector2> polling;

    protected PollingVector2Binding() => polling = new(GetValue, ApplyNewPollingValue, SetValue, Mathx.Same);

    /// <summary>What the widget shows.</summary>
    protected abstract Vector2 GetValue();

    protected abstract void ApplyNewPollingValue(Vector2 val);

    protected override void OnCreated()
    {
        base.OnCreated();
        if (InitialValue == BindingInitialValue.TakeFromView) polling.TakeFromView();
    }

    protected override void OnUpdate() => polling.Step(Direction);

    protected override void ApplyNewValue(Vector2 val) => polling.Show(val, Direction, InitialValue);
}
