namespace Zarn;

/// <summary>Compares dictionary keys of type <see cref="EquipmentType"/> without boxing.</summary>
public struct EquipmentTypeComparer : IEqualityComparer<EquipmentType>
{
    public readonly bool Equals(EquipmentType x, EquipmentType y) => x == y;

    public readonly int GetHashCode(EquipmentType x) => (int)x;
}
