namespace Zarn;

/// <summary>Compares dictionary keys of type <see cref="PlaneCategory"/> without boxing.</summary>
public struct PlaneCategoryComparer : IEqualityComparer<PlaneCategory>
{
    public readonly bool Equals(PlaneCategory x, PlaneCategory y) => x == y;

    public readonly int GetHashCode(PlaneCategory x) => (int)x;
}
