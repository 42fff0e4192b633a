namespace Zarn;

/// <summary>The side for which a unit fights.</summary>
public enum Camp : byte
{
    Null = 0,
    Red = 1,
    Blue = 2,
}
