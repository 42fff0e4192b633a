namespace Zarn;

/// <summary>For tables keyed by <see cref="AIPlaneTriggerType"/>.</summary>
public struct AIPlaneTriggerTypeComparer : IEqualityComparer<AIPlaneTriggerType>
{
    public readonly bool Equals(AIPlaneTriggerType x, AIPlaneTriggerType y) => x == y;

    public readonly int GetHashCode(AIPlaneTriggerType x) => (int)x;
}
