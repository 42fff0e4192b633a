namespace UIBinding;

/// <summary>An argument in the form that templates use.</summary>
public sealed class Parameter
{
    [Stored] public SupportType Type;
    [Stored] public string? Value;
}
