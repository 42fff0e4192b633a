namespace OrrinEngine;

/// <summary>What an input field is for; sets its line type, input type and validation.</summary>
public enum ContentType
{
    Standard,
    IntegerNumber,
    DecimalNumber,
    Alphanumeric,
    Name,
    EmailAddress,
    Password,

    /// <summary>Hidden digits.</summary>
    Pin,

    /// <summary>Leaves the three settings to whoever makes the field.</summary>
    Custom,
}
