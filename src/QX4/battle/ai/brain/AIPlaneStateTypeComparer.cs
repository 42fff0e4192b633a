namespace Zarn;

/// <summary>For tables keyed by <see cref="AIPlaneStateType"/>.</summary>
public struct AIPlaneStateTypeComparer : IEqualityComparer<AIPlaneStateType>
{
    public readonly bool Equals(AIPlaneStateType x, AIPlaneStateType y) => x == y;

    public readonly int GetHashCode(AIPlaneStateType x) => (int)x;
}
