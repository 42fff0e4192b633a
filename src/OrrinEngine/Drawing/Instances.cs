using Silk.NET.OpenGL;

namespace OrrinEngine;

/// <summary>Per-instance values for instanced drawing. The fields of the structure are the vertex shader's inputs 8, 9, 10 …</summary>
public sealed class Instances<TInstance> : EngineObject where TInstance : unmanaged
{
    TInstance[] items = [];
    bool isChanged;
    uint buffer;

    public int Count { get; private set; }

    public void Set(ReadOnlySpan<TInstance> values) => values.CopyTo(Resize(values.Length));

    /// <summary>Sets the number of instances and returns their memory, which you fill before the next draw.</summary>
    public Span<TInstance> Resize(int count)
    {
        if (items.Length < count) items = new TInstance[Math.Max(count, items.Length * 2)];
        Count = count;
        isChanged = true;
        return items.AsSpan(0, count);
    }

    internal unsafe uint Upload(GL gl)
    {
        if (buffer == 0) buffer = gl.GenBuffer();
        if (!isChanged) return buffer;
        isChanged = false;
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, buffer);
        fixed (TInstance* first = items)
            gl.BufferData(BufferTargetARB.ArrayBuffer, (nuint)(Count * sizeof(TInstance)), first, BufferUsageARB.DynamicDraw);
        return buffer;
    }

    protected override void OnGone()
    {
        var freed = buffer;
        buffer = 0;
        if (freed != 0) Gpu.Release(gl => gl.DeleteBuffer(freed));
    }

    ~Instances() => OnGone();
}
