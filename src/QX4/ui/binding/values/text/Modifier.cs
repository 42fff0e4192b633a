namespace UIBinding;

/// <summary>What happens to a text before it is shown.</summary>
public enum Modifier
{
    None = 0,
    ToUppercase = 1,
    ToLowercase = 2,
    UppercaseTitle = 3,
    Custom = 255,
}
