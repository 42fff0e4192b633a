namespace UIBinding;

/// <summary>Keeps a model in step with a widget that tells nobody when it changes.</summary>
sealed class Polling<T>(Func<T> readWidget, Action<T> writeWidget, Action<T> writeModel, Func<T, T, bool> isSame)
{
    T _prevValue = default!;
    bool _inited;

    /// <summary>Gives the model what the widget shows.</summary>
    public void TakeFromView()
    {
        _inited = true;
        _prevValue = readWidget();
        writeModel(_prevValue);
    }

    /// <summary>Once a frame: tells the model when the widget has changed.</summary>
    public void Step(BindingDirection direction)
    {
        if (!direction.NeedsViewTracking()) return;
        var value = readWidget();
        if (isSame(value, _prevValue)) return;
        _prevValue = value;
        writeModel(value);
    }

    /// <summary>Shows a model's value and remembers what became of it, so that it doesn't come back as a change of the widget's.</summary>
    public void Show(T value, BindingDirection direction, BindingInitialValue initialValue)
    {
        if (!_inited && initialValue == BindingInitialValue.TakeFromView) return;
        _inited = true;
        if (!direction.NeedsViewUpdate()) return;
        writeWidget(value);
        _prevValue = readWidget();
    }
}
