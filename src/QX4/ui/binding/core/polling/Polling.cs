namespace UIBinding;

/// <summary>Keeps a model in step with a widget that tells nobody when it changes.</summary>
sealed class Polling<T>(Func<T> readWidget, Action<T> writeWidget, Action<T> writeModel, Func<T, T, bool> isSame)
{
    T previous = default!;
    bool isInited;

    /// <summary>Gives the model what the widget shows.</summary>
    public void TakeFromView()
    {
        isInited = true;
        previous = readWidget();
        writeModel(previous);
    }

    /// <summary>Once a frame: tells the model when the widget has changed.</summary>
    public void Step(BindingDirection direction)
    {
        if (!direction.NeedsViewTracking()) return;
        var value = readWidget();
        if (isSame(value, previous)) return;
        previous = value;
        writeModel(value);
    }

    /// <summary>Shows a model's value and remembers what became of it, so that it doesn't come back as a change of the widget's.</summary>
    public void Show(T value, BindingDirection direction, BindingInitialValue initialValue)
    {
        if (!isInited && initialValue == BindingInitialValue.TakeFromView) return;
        isInited = true;
        if (!direction.NeedsViewUpdate()) return;
        writeWidget(value);
        previous = readWidget();
    }
}
