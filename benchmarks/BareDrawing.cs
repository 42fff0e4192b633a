/*
 * Draws a fixed set of boxes through direct OpenGL calls, as a measure of the least work such a
 * scene needs. The constructor does all the preparation: it links the program, makes one texture
 * per material and one vertex array per mesh, and copies the poses and the camera's matrix. Draw
 * only sends these, so later movement of boxes or camera doesn't show. The GL objects made here
 * belong to this class until Dispose, and every step needs the GL context.
 */
using Silk.NET.OpenGL;

namespace Benchmarks;

/// <summary>The same boxes with nothing but the calls that they need, in an order that changes each material once.</summary>
sealed unsafe class BareDrawing : IDisposable
{
    /// <summary>
    /// The locations 0, 1 and 2 must match the Point calls in ArrayFor, and the uniform names those
    /// looked up in Draw.
    /// </summary>
    const string Vertex = """
        #version 330
        layout(location = 0) in vec3 position;
        layout(location = 1) in vec2 uv;
        layout(location = 2) in vec4 tint;
        uniform mat4 viewProjection, model;
        out vec2 vUv;
        out vec4 vTint;
        void main() { vUv = uv; vTint = tint; gl_Position = viewProjection * (model * vec4(position, 1)); }
        """;

    const string Fragment = """
        #version 330
        in vec2 vUv;
        in vec4 vTint;
        out vec4 result;
        uniform sampler2D picture;
        uniform vec4 paint;
        void main() { result = texture(picture, vUv) * paint * vTint; }
        """;

    readonly GL gl = Gpu.GL;
    readonly uint program;
    readonly (uint Texture, Color Color, Box[] Boxes)[] groups;
    readonly Dictionary<Mesh, uint> arrays = [];
    readonly List<uint> buffers = [];
    readonly Matrix4x4 viewProjection;

    public BareDrawing(Material[] materials, List<MeshRenderer> boxes)
    {
        program = gl.CreateProgram();
        foreach (var (type, text) in new[] { (ShaderType.VertexShader, Vertex), (ShaderType.FragmentShader, Fragment) })
        {
            var shader = gl.CreateShader(type);
            gl.ShaderSource(shader, text);
            gl.CompileShader(shader);
            gl.AttachShader(program, shader);
            // An attached shader is only marked for deletion here; GL frees it when the program
            // goes.
            gl.DeleteShader(shader);
        }

        gl.LinkProgram(program);
        // The inner and outer ToArray make the textures and vertex arrays now rather than during
        // the first Draw. Only pixel 0, 0 of each material's texture is used, and a box whose
        // material isn't in the list is not drawn.
        groups = materials.Select(material => (
            MakeTexture(((Texture2D)material.Texture!)[0, 0]),
            material.Color,
            boxes.Where(box => box.SharedMaterial == material).Select(box => new Box(ArrayFor(box.Mesh!), box.Transform.LocalToWorld)).ToArray())).ToArray();
        var camera = Camera.All[0];
        // View first, then projection, as for row vectors. Draw uploads the matrices untransposed,
        // so GL reads their rows as columns, which suits the shader's matrix-times-vector order.
        viewProjection = camera.WorldToCamera * camera.Projection;
    }

    public void Draw()
    {
        // Draw sets the state it depends on itself instead of trusting what was drawn before it.
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
        gl.Viewport(0, 0, 1280, 720);
        gl.Enable(EnableCap.DepthTest);
        gl.Enable(EnableCap.CullFace);
        // Must come before Clear, which leaves the depth buffer alone while depth writing is off.
        gl.DepthMask(true);
        gl.FrontFace(FrontFaceDirection.CW);
        gl.ClearColor(0.1f, 0.14f, 0.2f, 1);
        gl.Clear(ClearBufferMask.ColorBufferBit | ClearBufferMask.DepthBufferBit);
        gl.UseProgram(program);
        var (model, paint) = (gl.GetUniformLocation(program, "model"), gl.GetUniformLocation(program, "paint"));
        fixed (Matrix4x4* matrix = &viewProjection) gl.UniformMatrix4(gl.GetUniformLocation(program, "viewProjection"), 1, false, (float*)matrix);
        gl.ActiveTexture(TextureUnit.Texture0);
        foreach (var (texture, color, boxes) in groups)
        {
            gl.BindTexture(TextureTarget.Texture2D, texture);
            gl.Uniform4(paint, color.R, color.G, color.B, color.A);
            // By reference, so that the matrix isn't copied for each box and its address can be
            // taken in place.
            foreach (ref readonly var box in boxes.AsSpan())
            {
                fixed (Matrix4x4* matrix = &box.Pose) gl.UniformMatrix4(model, 1, false, (float*)matrix);
                gl.BindVertexArray(box.Array);
                // 36 indices are a box's 6 faces of 2 triangles, so each mesh must have that many.
                // The null offset starts at the beginning of the index buffer that the vertex
                // array remembers.
                gl.DrawElements(PrimitiveType.Triangles, 36, DrawElementsType.UnsignedInt, null);
            }
        }
    }

    public void Dispose()
    {
        gl.DeleteProgram(program);
        gl.DeleteVertexArrays([.. arrays.Values]);
        gl.DeleteBuffers([.. buffers]);
        gl.DeleteTextures(groups.Select(group => group.Texture).ToArray());
    }

    uint MakeTexture(Color32 pixel)
    {
        var texture = gl.GenTexture();
        gl.BindTexture(TextureTarget.Texture2D, texture);
        gl.TexImage2D(TextureTarget.Texture2D, 0, InternalFormat.Rgba8, 1, 1, 0, PixelFormat.Rgba, PixelType.UnsignedByte, &pixel);
        // The default filter expects mipmaps; with level 0 alone the texture would be incomplete
        // and not show its colour.
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)GLEnum.Linear);
        return texture;
    }

    uint ArrayFor(Mesh mesh)
    {
        // Boxes that share a mesh share its vertex array, so the buffers are filled once per mesh.
        if (arrays.TryGetValue(mesh, out var known)) return known;
        var array = arrays[mesh] = gl.GenVertexArray();
        gl.BindVertexArray(array);
        // The order matters: Point records whichever array buffer is bound, so this fill comes
        // first, and the index buffer is stored in the vertex array bound above. The white tint
        // leaves the colours unchanged.
        Fill<Corner>(BufferTargetARB.ArrayBuffer, mesh.Positions.Zip(mesh.Uvs, (position, uv) => new Corner(position, uv, Vector4.One)).ToArray());
        Point(0, 3, 0);
        Point(1, 2, 12);
        Point(2, 4, 20);
        Fill<int>(BufferTargetARB.ElementArrayBuffer, mesh.Triangles);
        return array;
    }

    void Fill<T>(BufferTargetARB target, ReadOnlySpan<T> data) where T : unmanaged
    {
        var buffer = gl.GenBuffer();
        // Noted for Dispose, as deleting a vertex array doesn't delete its buffers.
        buffers.Add(buffer);
        gl.BindBuffer(target, buffer);
        gl.BufferData(target, data, BufferUsageARB.StaticDraw);
    }

    void Point(uint location, int size, int offset)
    {
        gl.EnableVertexAttribArray(location);
        gl.VertexAttribPointer(location, size, VertexAttribPointerType.Float, false, (uint)sizeof(Corner), (void*)offset);
    }

    /// <summary>
    /// Uploaded as raw memory: 12 bytes of position, 8 of uv and 16 of tint give the offsets 0, 12
    /// and 20 and a stride of 36.
    /// </summary>
    readonly record struct Corner(Vector3 Position, Vector2 Uv, Vector4 Tint);

    readonly record struct Box(uint Array, Matrix4x4 Pose)
    {
        /// <summary>
        /// Declared as a field because the record would otherwise make a property, whose address
        /// Draw couldn't take.
        /// </summary>
        public readonly Matrix4x4 Pose = Pose;
    }
}
