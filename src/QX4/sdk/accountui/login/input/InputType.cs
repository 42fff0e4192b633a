namespace Zarn.ZarnID;

/// <summary>The kind of account that a player enters. The numbers are stored, and are also the indices in the form's selection.</summary>
public enum InputType
{
    PhoneNum = 0,
    Email = 1,
}
