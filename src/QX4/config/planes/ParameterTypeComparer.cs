namespace Zarn;

/// <summary>For tables keyed by <see cref="ParameterType"/>.</summary>
public struct ParameterTypeComparer : IEqualityComparer<ParameterType>
{
    public readonly bool Equals(ParameterType x, ParameterType y) => x == y;

    public readonly int GetHashCode(ParameterType x) => (int)x;
}
