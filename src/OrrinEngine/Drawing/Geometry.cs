using Silk.NET.OpenGL;

namespace OrrinEngine;

/// <summary>Base of everything that consists of triangles on the GPU.</summary>
public abstract class Geometry : EngineObject
{
    const uint FirstInstanceLocation = 8;

    uint vertexArray;
    uint instancedArray;
    uint vertexBuffer;
    uint indexBuffer;
    VertexLayout? layout; // of the two arrays
    int instanceParts;
    nint vertexRoom;
    nint indexRoom;

    /// <summary>The bounding box of all vertices.</summary>
    public Bounds Bounds { get; private protected set; }

    /// <summary>The number of sub-meshes; each can have its own material.</summary>
    public int PartCount { get; private protected set; } = 1;

    /// <summary>The number of indices in the first part, which is the only one of most geometries.</summary>
    private protected int FirstPartSize { get; set; }

    /// <summary>True while the card lacks the latest data.</summary>
    private protected bool IsChanged { get; set; } = true;

    /// <summary>Sends the data to the card.</summary>
    private protected abstract void Upload(GL gl);

    private protected abstract VertexLayout Layout { get; }

    /// <summary>The indices of one part.</summary>
    internal (int First, int Count) Part(int part) => part == 0 ? (0, FirstPartSize) : LaterPart(part);

    private protected virtual (int First, int Count) LaterPart(int part) => default;

    /// <summary>Uploads changes and says how to draw a part.</summary>
    internal MeshDraw Prepare(GL gl, int part, in Matrix4x4 pose)
    {
        UploadChanges(gl);
        var (first, count) = Part(part);
        return new MeshDraw(pose, vertexArray, first, count);
    }

    internal void Bind(GL gl)
    {
        UploadChanges(gl);
        gl.BindVertexArray(vertexArray);
    }

    /// <summary>Binds it together with values for each instance, from some place in a buffer.</summary>
    internal void BindInstanced(GL gl, uint buffer, VertexLayout instance, nint offset)
    {
        UploadChanges(gl);
        if (instancedArray == 0) instancedArray = CreateArray(gl);
        gl.BindVertexArray(instancedArray);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, buffer);
        instance.Apply(gl, FirstInstanceLocation, offset, divisor: 1);
        for (var i = instance.Count; i < instanceParts; i++) gl.DisableVertexAttribArray(FirstInstanceLocation + (uint)i);
        instanceParts = instance.Count;
    }

    private protected unsafe void Send<T>(GL gl, ReadOnlySpan<T> vertices, ReadOnlySpan<int> indices, bool changesOften) where T : unmanaged
    {
        if (vertexArray == 0)
        {
            vertexBuffer = gl.GenBuffer();
            indexBuffer = gl.GenBuffer();
        }

        if (layout != Layout)
        {
            gl.DeleteVertexArrays([vertexArray, instancedArray]);
            layout = Layout;
            (vertexArray, instancedArray) = (CreateArray(gl), 0);
        }

        gl.BindVertexArray(vertexArray); // the index buffer is part of it
        var usage = changesOften ? BufferUsageARB.StreamDraw : BufferUsageARB.StaticDraw;
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, vertexBuffer);
        Fill(gl, BufferTargetARB.ArrayBuffer, vertices, ref vertexRoom, usage);
        Fill(gl, BufferTargetARB.ElementArrayBuffer, indices, ref indexRoom, usage);
    }

    protected override void OnGone()
    {
        if (vertexArray == 0) return;
        var arrays = new[] { vertexArray, instancedArray };
        var buffers = new[] { vertexBuffer, indexBuffer };
        vertexArray = 0;
        Gpu.Release(gl =>
        {
            gl.DeleteVertexArrays(arrays);
            gl.DeleteBuffers(buffers);
        });
    }

    ~Geometry() => OnGone();

    /// <summary>Allocates new storage for each upload, so that the upload does not wait until the GPU has finished with the old data.</summary>
    static unsafe void Fill<T>(GL gl, BufferTargetARB target, ReadOnlySpan<T> data, ref nint room, BufferUsageARB usage) where T : unmanaged
    {
        var size = data.Length * sizeof(T);
        room = usage == BufferUsageARB.StaticDraw ? size : Math.Max(room, size);
        gl.BufferData(target, (nuint)room, null, usage);
        fixed (T* first = data) gl.BufferSubData(target, 0, (nuint)size, first);
    }

    void UploadChanges(GL gl)
    {
        if (!IsChanged) return;
        IsChanged = false;
        Upload(gl);
    }

    uint CreateArray(GL gl)
    {
        var array = gl.GenVertexArray();
        gl.BindVertexArray(array);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, vertexBuffer);
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, indexBuffer);
        Layout.Apply(gl, 0);
        return array;
    }
}
