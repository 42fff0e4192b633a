namespace OrrinEngine;

/// <summary>How an input field shows what is typed.</summary>
public enum InputType
{
    Standard,

    /// <summary>As one asterisk for each character.</summary>
    Password,
}
