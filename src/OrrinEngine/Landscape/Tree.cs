namespace OrrinEngine;

/// <summary>A tree of the landscape.</summary>
/// <param name="Position">The place where the trunk leaves the ground.</param>
public readonly record struct Tree(Vector3 Position, float Height);
