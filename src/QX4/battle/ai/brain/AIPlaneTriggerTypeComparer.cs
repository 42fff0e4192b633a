namespace Zarn;

/// <summary>Compares dictionary keys of type <see cref="AIPlaneTriggerType"/> without boxing.</summary>
public struct AIPlaneTriggerTypeComparer : IEqualityComparer<AIPlaneTriggerType>
{
    public readonly bool Equals(AIPlaneTriggerType x, AIPlaneTriggerType y) => x == y;

    public readonly int GetHashCode(AIPlaneTriggerType x) => (int)x;
}
