/*
 * Compiles and links a vertex and a fragment text into one OpenGL program and feeds it values for
 * each draw. The constructor does the slow work once: it compiles, links, and lists the active
 * uniforms with their locations and texture units. For a draw, Use has to come before Apply,
 * because OpenGL writes uniforms to the program in use. Free hands the program to Gpu for later
 * deletion.
 */
using Silk.NET.OpenGL;

namespace OrrinEngine;

/// <summary>One compiled form of a shader.</summary>
sealed class GpuProgram
{
    readonly List<Uniform> uniforms = [];
    uint id;

    /// <summary>
    /// Does not throw on bad shader text: the error is logged and IsValid stays false, so check
    /// that before use. If the vertex half fails, the fragment half is not compiled.
    /// </summary>
    public GpuProgram(Shader shader, string vertex, string fragment)
    {
        var gl = Gpu.GL;
        id = gl.CreateProgram();
        if (!Attach(gl, ShaderType.VertexShader, vertex, shader) || !Attach(gl, ShaderType.FragmentShader, fragment, shader)) return;
        gl.LinkProgram(id);
        IsValid = gl.GetProgram(id, ProgramPropertyARB.LinkStatus) != 0;
        if (!IsValid)
        {
            Log.Error($"Its two halves do not fit: {gl.GetProgramInfoLog(id).Trim()}", shader);
            return;
        }

        // The index is uint.MaxValue if the shader has no "Frame" block; binding applies only to
        // shaders that read it.
        if (gl.GetUniformBlockIndex(id, "Frame") is not uint.MaxValue and var block) gl.UniformBlockBinding(id, block, FrameValues.Binding);
        ModelLocation = gl.GetUniformLocation(id, "uModel");
        ReadUniforms(gl);
    }

    public bool IsValid { get; }

    public int ModelLocation { get; }

    public void Use(GL gl) => gl.UseProgram(id);

    /// <summary>Sets the shader's uniforms. A value is looked up in the renderer's own values, then in the material's, then in the global ones.</summary>
    public void Apply(GL gl, ShaderValues? own, ShaderValues material)
    {
        foreach (var uniform in uniforms)
        {
            // Without own values the left side is null, which also counts as "not true", so the
            // search goes on to the material.
            if (own?.TryGet(uniform.Name, out var value) != true && !material.TryGet(uniform.Name, out value))
                Shader.Globals.TryGet(uniform.Name, out value);
            Apply(gl, uniform, value);
        }
    }

    public void Free()
    {
        // The lambda runs later, when id is already 0, so it needs its own copy. The 0 also makes
        // a second call do nothing.
        var freed = id;
        id = 0;
        if (freed != 0) Gpu.Release(gl => gl.DeleteProgram(freed));
    }

    bool Attach(GL gl, ShaderType type, string text, Shader shader)
    {
        var part = gl.CreateShader(type);
        gl.ShaderSource(part, text);
        gl.CompileShader(part);
        var isCompiled = gl.GetShader(part, ShaderParameterName.CompileStatus) != 0;
        if (!isCompiled) Log.Error($"{type} does not compile: {gl.GetShaderInfoLog(part).Trim()}", shader);
        gl.AttachShader(id, part);
        gl.DeleteShader(part); // goes with the program
        return isCompiled;
    }

    static unsafe void Apply(GL gl, Uniform uniform, in ShaderValues.Entry value)
    {
        var (location, v) = (uniform.Location, value.Vector);
        switch (uniform.Type)
        {
            case UniformType.Sampler2D:
                gl.ActiveTexture(TextureUnit.Texture0 + uniform.Unit);
                (value.Reference is Texture texture && texture.Exists() ? texture : Texture2D.White).Bind(gl);
                break;
            // Takes the first matrix only, or identity if there is none. It is not transposed: the
            // row-vector layout of Matrix4x4 is in memory what GLSL expects for column vectors.
            case UniformType.FloatMat4:
                var matrix = value.Reference is Matrix4x4[] matrices ? matrices[0] : Matrix4x4.Identity;
                gl.UniformMatrix4(location, 1, false, (float*)&matrix);
                break;
            // The array cases must precede the plain ones of the same type. The smaller length
            // counts: 4 numbers for a uniform of 8 set the first 4 and leave the rest as they
            // were.
            case UniformType.Float when value.Reference is float[] numbers:
                gl.Uniform1(location, (uint)Math.Min(numbers.Length, uniform.Length), numbers);
                break;
            case UniformType.FloatVec4 when value.Reference is Vector4[] vectors:
                fixed (Vector4* first = vectors) gl.Uniform4(location, (uint)Math.Min(vectors.Length, uniform.Length), (float*)first);
                break;
            case UniformType.Float:
                gl.Uniform1(location, v.X);
                break;
            case UniformType.FloatVec2:
                gl.Uniform2(location, v.X, v.Y);
                break;
            case UniformType.FloatVec3:
                gl.Uniform3(location, v.X, v.Y, v.Z);
                break;
            case UniformType.FloatVec4:
                gl.Uniform4(location, v.X, v.Y, v.Z, v.W);
                break;
            // The cast drops the fraction, so 0.5 arrives as 0, which is false for a bool.
            case UniformType.Int or UniformType.Bool:
                gl.Uniform1(location, (int)v.X);
                break;
        }
    }

    void ReadUniforms(GL gl)
    {
        // Needed for the sampler units set below, which go to the program in use. The program
        // keeps them, so Apply only has to bind textures: the second sampler found gets unit 1 for
        // good.
        gl.UseProgram(id);
        var units = 0;
        var count = gl.GetProgram(id, ProgramPropertyARB.ActiveUniforms);
        for (uint i = 0; i < count; i++)
        {
            var name = gl.GetActiveUniform(id, i, out var length, out var type);
            var location = gl.GetUniformLocation(id, name);
            // The model matrix is left out because it is no material value; its location is
            // exposed as ModelLocation instead.
            if (location < 0 || location == ModelLocation) continue; // those of the frame have none
            var unit = type == UniformType.Sampler2D ? units++ : 0;
            if (type == UniformType.Sampler2D) gl.Uniform1(location, unit);
            // OpenGL reports an array as "name[0]", while values are stored under the bare name.
            uniforms.Add(new Uniform(name.Replace("[0]", ""), location, type, length, unit));
        }
    }

    readonly record struct Uniform(PropertyId Name, int Location, UniformType Type, int Length, int Unit);
}
