using Silk.NET.OpenGL;

namespace OrrinEngine;

/// <summary>The picture that is being drawn, with methods to draw into it.</summary>
public readonly struct DrawContext
{
    internal DrawContext(in Matrix4x4 viewProjection, Vector3 eye, Vector2 size, float pixel)
    {
        ViewProjection = viewProjection;
        Eye = eye;
        Size = size;
        Pixel = pixel;
        Frustum = new Frustum(viewProjection);
    }

    /// <summary>World to clip space: the product of the view and projection matrices.</summary>
    public Matrix4x4 ViewProjection { get; }

    public Vector3 Eye { get; }

    /// <summary>The picture's size in pixels.</summary>
    public Vector2 Size { get; }

    /// <summary>A pixel's size in metres at a distance of 1 m.</summary>
    public float Pixel { get; }

    public Frustum Frustum { get; }

    /// <summary>The material to draw with, for renderers that have several.</summary>
    public Material Material { get; internal init; } = null!;

    /// <summary>Draws one part (sub-mesh) of a geometry.</summary>
    /// <param name="own">Values that override the material's.</param>
    public void Draw(Geometry geometry, Material material, in Matrix4x4 pose, int part = 0, ShaderValues? own = null)
    {
        var (first, count) = geometry.Part(part);
        DrawRange(geometry, material, pose, first, count, own);
    }

    /// <summary>Draws a range of the geometry's indices.</summary>
    public unsafe void DrawRange(Geometry geometry, Material material, in Matrix4x4 pose, int first, int count, ShaderValues? own = null)
    {
        var gl = Gpu.GL;
        if (count == 0 || DrawState.Use(gl, material, own, instanced: false) is not { } program) return;
        geometry.Bind(gl);
        fixed (Matrix4x4* model = &pose) gl.UniformMatrix4(program.ModelLocation, 1, false, (float*)model);
        gl.DrawElements(PrimitiveType.Triangles, (uint)count, DrawElementsType.UnsignedInt, (void*)(first * sizeof(int)));
        Gpu.CountDrawn(count / 3);
    }

    /// <summary>Draws meshes one after the other with <see cref="Material"/>.</summary>
    internal unsafe void DrawEach(ReadOnlySpan<MeshDraw> draws)
    {
        var gl = Gpu.GL;
        if (DrawState.Use(gl, Material, null, instanced: false) is not { } program) return;
        foreach (ref readonly var draw in draws)
        {
            fixed (Matrix4x4* model = &draw.Pose) gl.UniformMatrix4(program.ModelLocation, 1, false, (float*)model);
            gl.BindVertexArray(draw.VertexArray);
            gl.DrawElements(PrimitiveType.Triangles, (uint)draw.Count, DrawElementsType.UnsignedInt, (void*)(draw.First * sizeof(int)));
            Gpu.CountDrawn(draw.Count / 3);
        }
    }

    /// <summary>Draws several ranges of indices, each counted from a vertex of its own. They share one material and pose.</summary>
    internal unsafe void DrawRanges(Geometry geometry, Material material, ReadOnlySpan<IndexRange> ranges)
    {
        var gl = Gpu.GL;
        if (ranges.IsEmpty || DrawState.Use(gl, material, null, instanced: false) is null) return;
        geometry.Bind(gl);
        foreach (var (first, count, firstVertex) in ranges)
        {
            gl.DrawElementsBaseVertex(PrimitiveType.Triangles, (uint)count, DrawElementsType.UnsignedInt, (void*)(first * sizeof(int)), firstVertex);
            Gpu.CountDrawn(count / 3);
        }
    }

    /// <summary>
    /// Draws a geometry once for each instance. The shader is compiled with INSTANCED, and gets the instance values as inputs 8 and up instead of
    /// uModel.
    /// </summary>
    public void DrawInstanced<T>(Geometry geometry, Material material, Instances<T> instances, int part = 0) where T : unmanaged =>
        DrawInstanced(geometry, material, instances, 0, instances.Count, part);

    /// <summary>Draws a geometry for a range of the instances.</summary>
    public unsafe void DrawInstanced<T>(Geometry geometry, Material material, Instances<T> instances, int firstInstance, int copies, int part = 0)
        where T : unmanaged
    {
        var gl = Gpu.GL;
        var (first, count) = geometry.Part(part);
        if (count == 0 || copies == 0 || DrawState.Use(gl, material, null, instanced: true) is null) return;
        geometry.BindInstanced(gl, instances.Upload(gl), VertexLayout.Of<T>(), firstInstance * sizeof(T));
        gl.DrawElementsInstanced(PrimitiveType.Triangles, (uint)count, DrawElementsType.UnsignedInt, (void*)(first * sizeof(int)), (uint)copies);
        Gpu.CountDrawn(count / 3 * copies);
    }

    /// <summary>Copies the picture so far, for passes that distort or blur it. The next call overwrites the copy.</summary>
    public RenderTexture Grab() => FrameDrawing.Grab(Gpu.GL);

    /// <summary>Clears a texture to transparent black and runs a pass that draws into it with this camera's view.</summary>
    public void DrawInto(RenderTexture target, DrawPass pass) => FrameDrawing.DrawInto(Gpu.GL, target, pass, this);

    /// <summary>Draws a texture over the whole picture, with a material whose shader uses <see cref="Shader.ScreenVertex"/>.</summary>
    public void Cover(Texture source, Material material) => FullScreen.Copy(Gpu.GL, source, material);

    /// <summary>Restricts drawing to a rectangle in pixels from the lower left corner (scissor test). Null lifts the restriction.</summary>
    public void Clip(Rect? pixels)
    {
        var gl = Gpu.GL;
        if (pixels is not { } rect)
        {
            gl.Disable(EnableCap.ScissorTest);
            return;
        }

        var size = Vector2.Max(rect.Size, Vector2.Zero);
        gl.Enable(EnableCap.ScissorTest);
        gl.Scissor((int)rect.Min.X, (int)rect.Min.Y, (uint)size.X, (uint)size.Y);
    }
}
