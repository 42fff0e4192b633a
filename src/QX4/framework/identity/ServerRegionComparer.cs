namespace Zarn.GameFramework;

/// <summary>Compares the keys of dictionaries by region.</summary>
public struct ServerRegionComparer : IEqualityComparer<ServerRegion>
{
    public readonly bool Equals(ServerRegion x, ServerRegion y) => x == y;

    public readonly int GetHashCode(ServerRegion x) => (int)x;
}
