namespace OrrinEngine;

/// <summary>What the GPU needs to draw a part of a mesh once its material is set.</summary>
/// <param name="First">The first index; <paramref name="Count"/> is the number of indices.</param>
readonly record struct MeshDraw(Matrix4x4 Pose, uint VertexArray, int First, int Count)
{
    public readonly Matrix4x4 Pose = Pose; // a field, so that it can be sent from where it is
}
