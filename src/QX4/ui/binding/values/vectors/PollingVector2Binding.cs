namespace UIBinding;

/// <summary>Base of two-way bindings to a vector for widgets without change events, which are checked once a frame.</summary>
public abstract class PollingVector2Binding : Vector2Binding
{
    /// <summary>The direction in which changes are passed on.</summary>
    [Stored] public BindingDirection Direction = BindingDirection.ModelToViewOnly;

    [Stored] public BindingInitialValue InitialValue;

    readonly Polling<Vector2> polling;

    protected PollingVector2Binding() => polling = new(GetValue, ApplyNewPollingValue, SetValue, Mathx.Same);

    /// <summary>The widget's value.</summary>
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
