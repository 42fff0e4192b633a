namespace Zarn;

/// <summary>Compares dictionary keys of type <see cref="AIPlaneStateType"/> without boxing.</summary>
public struct AIPlaneStateTypeComparer : IEqualityComparer<AIPlaneStateType>
{
    public readonly bool Equals(AIPlaneStateType x, AIPlaneStateType y) => x == y;

    public readonly int GetHashCode(AIPlaneStateType x) => (int)x;
}
