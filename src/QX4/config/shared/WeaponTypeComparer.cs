namespace Zarn;

/// <summary>For tables keyed by <see cref="WeaponType"/>.</summary>
public struct WeaponTypeComparer : IEqualityComparer<WeaponType>
{
    public readonly bool Equals(WeaponType x, WeaponType y) => x == y;

    public readonly int GetHashCode(WeaponType x) => (int)x;
}
