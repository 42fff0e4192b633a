namespace Zarn;

/// <summary>Compares dictionary keys of type <see cref="Camp"/> without boxing.</summary>
public sealed class CampComparer : IEqualityComparer<Camp>
{
    public bool Equals(Camp x, Camp y) => x == y;

    public int GetHashCode(Camp x) => (int)x;
}
