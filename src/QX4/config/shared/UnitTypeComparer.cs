namespace Zarn;

/// <summary>Compares dictionary keys of type <see cref="UnitType"/> without boxing.</summary>
public struct UnitTypeComparer : IEqualityComparer<UnitType>
{
    public readonly bool Equals(UnitType x, UnitType y) => x == y;

    public readonly int GetHashCode(UnitType x) => (int)x;
}
