namespace Zarn;

/// <summary>Compares dictionary keys of type <see cref="ParameterType"/> without boxing.</summary>
public struct ParameterTypeComparer : IEqualityComparer<ParameterType>
{
    public readonly bool Equals(ParameterType x, ParameterType y) => x == y;

    public readonly int GetHashCode(ParameterType x) => (int)x;
}
