namespace Zarn;

/// <summary>The side a unit fights for.</summary>
public enum Camp : byte
{
    Null = 0,
    Red = 1,
    Blue = 2,
}
