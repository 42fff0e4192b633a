namespace Zarn;

/// <summary>For tables keyed by <see cref="AIMoveStateType"/>.</summary>
public struct AIMoveStateTypeComparer : IEqualityComparer<AIMoveStateType>
{
    public readonly bool Equals(AIMoveStateType x, AIMoveStateType y) => x == y;

    public readonly int GetHashCode(AIMoveStateType x) => (int)x;
}
