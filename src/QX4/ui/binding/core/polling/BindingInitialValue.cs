namespace UIBinding;

/// <summary>Which side has the first word.</summary>
public enum BindingInitialValue
{
    TakeFromModel = 0,
    TakeFromView = 1,
}
