namespace Zarn;

/// <summary>Compares dictionary keys of type <see cref="WeaponType"/> without boxing.</summary>
public struct WeaponTypeComparer : IEqualityComparer<WeaponType>
{
    public readonly bool Equals(WeaponType x, WeaponType y) => x == y;

    public readonly int GetHashCode(WeaponType x) => (int)x;
}
