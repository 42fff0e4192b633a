namespace OrrinEngine;

/// <summary>Takes pointers in its rectangle and shows nothing.</summary>
public class HitArea : Graphic
{
    protected override void BuildMesh(MeshBuilder mesh) { }
}
