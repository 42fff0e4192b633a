namespace OrrinEngine;

/// <summary>Which characters an input field takes.</summary>
public enum CharacterValidation
{
    /// <summary>All.</summary>
    None,

    /// <summary>Digits with a minus before them.</summary>
    Integer,

    /// <summary>Digits with a minus before them and a point.</summary>
    Decimal,

    /// <summary>Latin letters and digits.</summary>
    Alphanumeric,

    /// <summary>Letters with single spaces and apostrophes; words begin with a capital.</summary>
    Name,
    EmailAddress,
}
