namespace OrrinEngine;

/// <summary>An invisible area that receives pointer events.</summary>
public class HitArea : Graphic
{
    protected override void BuildMesh(MeshBuilder mesh) { }
}
