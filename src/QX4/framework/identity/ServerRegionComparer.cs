namespace Zarn.GameFramework;

/// <summary>Compares dictionary keys of type <see cref="ServerRegion"/> without boxing.</summary>
public struct ServerRegionComparer : IEqualityComparer<ServerRegion>
{
    public readonly bool Equals(ServerRegion x, ServerRegion y) => x == y;

    public readonly int GetHashCode(ServerRegion x) => (int)x;
}
