namespace UIBinding;

public static class BindingDirectionExtensions
{
    /// <summary>True if changes in the widget update the model.</summary>
    public static bool NeedsViewTracking(this BindingDirection direction) => direction is BindingDirection.TwoWay or BindingDirection.ViewToModelOnly;

    /// <summary>True if changes in the model update the widget.</summary>
    public static bool NeedsViewUpdate(this BindingDirection direction) => direction is BindingDirection.TwoWay or BindingDirection.ModelToViewOnly;
}
