namespace OrrinEngine;

/// <summary>How an input field displays its text.</summary>
public enum InputType
{
    Standard,

    /// <summary>Shows an asterisk for each character.</summary>
    Password,
}
