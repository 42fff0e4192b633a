/*
 * Describes an unmanaged structure to OpenGL as a list of attribute parts, found by reflection and
 * kept per type. Of fetches the layout, whose constructor passes each field to Add in order of
 * offset; Apply then gives part i the location firstLocation + i.
 */
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace OrrinEngine;

/// <summary>The fields of a vertex structure as shader inputs, in their order.</summary>
sealed class VertexLayout
{
    readonly List<Part> parts = [];

    VertexLayout(Type type, int stride)
    {
        Stride = (uint)stride;
        // Without this case the loop below would split a bare matrix into sixteen single floats.
        if (type == typeof(Matrix4x4))
        {
            Add(type, 0);
            return;
        }

        foreach (var field in type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic).OrderBy(field => Marshal.OffsetOf(type, field.Name)))
            Add(field.FieldType, (int)Marshal.OffsetOf(type, field.Name));
    }

    public uint Stride { get; }

    public int Count => parts.Count;

    public static VertexLayout Of<T>() where T : unmanaged => Known<T>.Layout;

    /// <summary>Sets up the vertex attributes of the bound buffer in the bound vertex array.</summary>
    public unsafe void Apply(GL gl, uint firstLocation, nint offset = 0, uint divisor = 0)
    {
        for (var i = 0; i < parts.Count; i++)
        {
            var (location, part) = (firstLocation + (uint)i, parts[i]);
            gl.EnableVertexAttribArray(location);
            // Bytes are normalised, so 255 in a Color32 reaches the shader as 1. The pointer
            // argument is really a byte offset into the bound buffer.
            gl.VertexAttribPointer(location, part.Size, part.Type, part.Type == VertexAttribPointerType.UnsignedByte, Stride, (void*)(offset + part.Offset));
            // With 0 the attribute advances for each vertex, with 1 for each instance.
            gl.VertexAttribDivisor(location, divisor);
        }
    }

    void Add(Type type, int offset)
    {
        // A matrix takes four locations: at offset 16 its rows become parts at 16, 32, 48 and 64.
        if (type == typeof(Matrix4x4))
            for (var row = 0; row < 4; row++) parts.Add(PartFor(typeof(Vector4), offset + row * 16));
        else
            parts.Add(PartFor(type, offset));
    }

    static Part PartFor(Type type, int offset) => type switch
    {
        _ when type == typeof(float) => new(1, VertexAttribPointerType.Float, offset),
        _ when type == typeof(Vector2) => new(2, VertexAttribPointerType.Float, offset),
        _ when type == typeof(Vector3) => new(3, VertexAttribPointerType.Float, offset),
        _ when type == typeof(Vector4) || type == typeof(Color) || type == typeof(Quaternion) => new(4, VertexAttribPointerType.Float, offset),
        _ when type == typeof(Color32) => new(4, VertexAttribPointerType.UnsignedByte, offset),
        _ => throw new NotSupportedException($"A vertex can't have a field of type {type.Name}."),
    };

    readonly record struct Part(int Size, VertexAttribPointerType Type, int Offset);

    static class Known<T> where T : unmanaged
    {
        /// <summary>
        /// The runtime builds this once for each T, on first use, so an unsupported field type
        /// surfaces there as a TypeInitializationException.
        /// </summary>
        public static readonly VertexLayout Layout = new(typeof(T), Unsafe.SizeOf<T>());
    }
}
