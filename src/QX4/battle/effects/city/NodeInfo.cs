namespace Zarn;

/// <summary>A visible cell of a map with its level of detail, from 0 (finest) to 2.</summary>
public readonly record struct NodeInfo(int NodeId, int Lod);
