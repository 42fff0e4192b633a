namespace UIBinding;

/// <summary>A conversion that is applied before a text is shown.</summary>
public enum Modifier
{
    None = 0,
    ToUppercase = 1,
    ToLowercase = 2,
    UppercaseTitle = 3,
    Custom = 255,
}
