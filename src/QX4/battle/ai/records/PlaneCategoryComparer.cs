namespace Zarn;

/// <summary>For tables keyed by <see cref="PlaneCategory"/>.</summary>
public struct PlaneCategoryComparer : IEqualityComparer<PlaneCategory>
{
    public readonly bool Equals(PlaneCategory x, PlaneCategory y) => x == y;

    public readonly int GetHashCode(PlaneCategory x) => (int)x;
}
