namespace OrrinEngine;

/// <summary>The characters that an input field accepts.</summary>
public enum CharacterValidation
{
    /// <summary>All characters.</summary>
    None,

    /// <summary>Digits, with an optional minus sign in front.</summary>
    Integer,

    /// <summary>Digits with an optional minus sign in front and a decimal point.</summary>
    Decimal,

    /// <summary>Latin letters and digits.</summary>
    Alphanumeric,

    /// <summary>Letters with single spaces and apostrophes; words begin with a capital.</summary>
    Name,
    EmailAddress,
}
