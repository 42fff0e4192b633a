namespace UIBinding;

/// <summary>An argument as templates write it.</summary>
public sealed class Parameter
{
    [Stored] public SupportType Type;
    [Stored] public string? Value;
}
