namespace OrrinEngine;

/// <summary>Changes the finished mesh of the graphic on the same object; several act in the order of the components.</summary>
public interface IMeshEffect
{
    void ModifyMesh(MeshBuilder mesh);
}
