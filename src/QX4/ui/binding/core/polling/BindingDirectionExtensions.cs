namespace UIBinding;

public static class BindingDirectionExtensions
{
    /// <summary>True when the widget's changes go to the model.</summary>
    public static bool NeedsViewTracking(this BindingDirection direction) => direction is BindingDirection.TwoWay or BindingDirection.ViewToModelOnly;

    /// <summary>True when the model's changes go to the widget.</summary>
    public static bool NeedsViewUpdate(this BindingDirection direction) => direction is BindingDirection.TwoWay or BindingDirection.ModelToViewOnly;
}
