namespace Zarn;

/// <summary>A cell of a map that the camera sees, and its level of detail from 0, the finest, to 2.</summary>
public readonly record struct NodeInfo(int NodeId, int Lod);
