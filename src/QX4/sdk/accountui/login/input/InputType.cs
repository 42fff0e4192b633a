namespace Zarn.ZarnID;

/// <summary>What a player signs in with. The numbers are stored, and are the indices of the forms' choice.</summary>
public enum InputType
{
    PhoneNum = 0,
    Email = 1,
}
