using Lintel.Vista.Collections;

namespace Lintel.Vista.Effects;

/// <summary>Base of mesh effects that edit the triangles as a list. A quad consists of six vertices: its corners 0, 1, 2, 2, 3, 0.</summary>
public abstract class StreamEffect : MeshEffect
{
    public sealed override void ModifyMesh(MeshBuilder mesh)
    {
        var stream = ListPool<UiVertex>.Get();
        mesh.GetTriangles(stream);
        if (stream.Count > 0) Modify(stream);
        mesh.SetTriangles(stream);
        ListPool<UiVertex>.Recycle(stream);
    }

    /// <summary>The direction from the centre of an image's quad to a vertex. Image quads start at the bottom left.</summary>
    protected static Vector2 ImageOffset(int vertex) => (vertex % 6) switch { 1 => new(-1, 1), 2 or 3 => new(1, 1), 4 => new(1, -1), _ => new(-1, -1) };

    /// <summary>The direction from the centre of a glyph's quad to a vertex. Glyph quads start at the top left.</summary>
    protected static Vector2 GlyphOffset(int vertex) => new(ImageOffset(vertex).Y, -ImageOffset(vertex).X);

    protected abstract void Modify(List<UiVertex> stream);

    /// <summary>Changes a setting and requests a mesh rebuild if the value is new.</summary>
    protected void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        MarkMeshDirty();
    }
}
