namespace Zarn;

/// <summary>Compares dictionary keys of type <see cref="AIMoveStateType"/> without boxing.</summary>
public struct AIMoveStateTypeComparer : IEqualityComparer<AIMoveStateType>
{
    public readonly bool Equals(AIMoveStateType x, AIMoveStateType y) => x == y;

    public readonly int GetHashCode(AIMoveStateType x) => (int)x;
}
