namespace UIBinding;

/// <summary>Keeps a model in step with a widget that raises no event when it changes.</summary>
sealed class Polling<T>(Func<T> readWidget, Action<T> writeWidget, Action<T> writeModel, Func<T, T, bool> isSame)
{
    T prevValue = default!;
    bool inited;

    /// <summary>Writes the widget's value to the model.</summary>
    public void TakeFromView()
    {
        inited = true;
        prevValue = readWidget();
        writeModel(prevValue);
    }

    /// <summary>Checks once a frame whether the widget has changed, and updates the model.</summary>
    public void Step(BindingDirection direction)
    {
        if (!direction.NeedsViewTracking()) return;
        var value = readWidget();
        if (isSame(value, prevValue)) return;
        prevValue = value;
        writeModel(value);
    }

    /// <summary>Shows the model's value and remembers the result, so that it isn't taken for a change by the player.</summary>
    public void Show(T value, BindingDirection direction, BindingInitialValue initialValue)
    {
        if (!inited && initialValue == BindingInitialValue.TakeFromView) return;
        inited = true;
        if (!direction.NeedsViewUpdate()) return;
        writeWidget(value);
        prevValue = readWidget();
    }
}
