/*
 * Tells a binding whether model changes, widget changes or both are carried over.
 */
namespace UIBinding;

public enum BindingDirection
{
    TwoWay = 0,
    ModelToViewOnly = 1,
    ViewToModelOnly = 2,
}
