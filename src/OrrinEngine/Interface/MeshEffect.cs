namespace OrrinEngine;

/// <summary>Base of components that modify the mesh of the graphic on their object.</summary>
public abstract class MeshEffect : SceneBehaviour, IMeshEffect
{
    Graphic? graphic;

    /// <summary>The graphic whose mesh it changes.</summary>
    public Graphic? Graphic => graphic.OrNull() ?? (graphic = GetComponent<Graphic>());

    public abstract void ModifyMesh(MeshBuilder mesh);

    protected internal override void OnEnabled() => MarkMeshDirty();

    protected internal override void OnDisabled() => MarkMeshDirty();

    protected void MarkMeshDirty()
    {
        if (Graphic.OrNull() is { } changed) changed.MarkVerticesDirty();
    }
}
