namespace OrrinEngine;

/// <summary>Modifies the mesh of the graphic on the same object. Several effects run in component order.</summary>
public interface IMeshEffect
{
    void ModifyMesh(MeshBuilder mesh);
}
