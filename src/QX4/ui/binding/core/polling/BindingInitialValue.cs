namespace UIBinding;

/// <summary>Whether the model or the widget provides the initial value.</summary>
public enum BindingInitialValue
{
    TakeFromModel = 0,
    TakeFromView = 1,
}
