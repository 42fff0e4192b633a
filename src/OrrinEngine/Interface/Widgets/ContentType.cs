namespace OrrinEngine;

/// <summary>The purpose of an input field, which sets its line type, input type and validation.</summary>
public enum ContentType
{
    Standard,
    IntegerNumber,
    DecimalNumber,
    Alphanumeric,
    Name,
    EmailAddress,
    Password,

    /// <summary>Digits, shown as asterisks.</summary>
    Pin,

    /// <summary>The three settings can be set separately.</summary>
    Custom,
}
