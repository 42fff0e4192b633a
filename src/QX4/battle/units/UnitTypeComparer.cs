namespace Zarn;

/// <summary>For tables keyed by <see cref="UnitType"/>.</summary>
public struct UnitTypeComparer : IEqualityComparer<UnitType>
{
    public readonly bool Equals(UnitType x, UnitType y) => x == y;

    public readonly int GetHashCode(UnitType x) => (int)x;
}
