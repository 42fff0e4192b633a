namespace Zarn;

/// <summary>For tables keyed by <see cref="EquipmentType"/>.</summary>
public struct EquipmentTypeComparer : IEqualityComparer<EquipmentType>
{
    public readonly bool Equals(EquipmentType x, EquipmentType y) => x == y;

    public readonly int GetHashCode(EquipmentType x) => (int)x;
}
