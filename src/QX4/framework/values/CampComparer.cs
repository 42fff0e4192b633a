namespace Zarn;

/// <summary>For tables keyed by <see cref="Camp"/>.</summary>
public sealed class CampComparer : IEqualityComparer<Camp>
{
    public bool Equals(Camp x, Camp y) => x == y;

    public int GetHashCode(Camp x) => (int)x;
}
