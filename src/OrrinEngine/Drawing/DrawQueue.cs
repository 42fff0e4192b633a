namespace OrrinEngine;

/// <summary>What a camera sees, in the order it is drawn: equal materials and meshes together, what one can see through from far to near.</summary>
sealed class DrawQueue
{
    /// <summary>The shortest run of equal objects that is drawn by instancing. Shorter ones are cheaper one by one.</summary>
    const int FewestInstances = 4;

    const int FirstRoom = 1024;

    static readonly Instances<Matrix4x4> poses = new();
    static readonly MeshDraw[] batch = new MeshDraw[64];

    ulong[] keys = [];
    int[] order = [];
    Entry[] items = [];

    public int Count { get; private set; }

    /// <summary>The items in drawing order.</summary>
    public Entry this[int place] => items[order[place]];

    public void Clear()
    {
        Array.Clear(items, 0, Count);
        Count = 0;
    }

    public void Add(Renderer renderer, int part, Material material, float distance)
    {
        if (Count == items.Length)
        {
            var size = Math.Max(FirstRoom, Count * 2);
            Array.Resize(ref keys, size);
            Array.Resize(ref order, size);
            Array.Resize(ref items, size);
        }

        var mesh = renderer is MeshRenderer { OwnValues: null } meshRenderer ? meshRenderer.Mesh : null;
        items[Count] = new Entry(renderer, part, material, mesh, renderer.Transform);
        keys[Count] = Key(renderer, material, mesh, distance);
        order[Count] = Count;
        Count++;
    }

    public void Sort() => Array.Sort(keys, order, 0, Count);

    /// <summary>Draws the items from the given index up to the last queue asked for, and returns the index where it stopped.</summary>
    public int Draw(in DrawContext context, int from, int lastQueue)
    {
        var place = from;
        var own = context;
        while (place < Count)
        {
            ref readonly var item = ref items[order[place]];
            if (item.Material.Queue > lastQueue) break;
            if (own.Material != item.Material) own = context with { Material = item.Material };
            var drawn = 1;
            try
            {
                drawn = DrawNext(own, item, place);
            }
            catch (Exception error)
            {
                Log.Exception(error, item.Renderer);
            }

            place += drawn;
        }

        return place;
    }

    /// <summary>Draws one item or several that go together, and returns their number.</summary>
    int DrawNext(in DrawContext context, in Entry item, int place)
    {
        if (!item.Mesh.Exists())
        {
            item.Renderer.Draw(context, item.Part);
            return 1;
        }

        var equal = CountEqual(place);
        if (equal < FewestInstances) return DrawMeshes(context, place);
        DrawEqual(context, place, equal);
        return equal;
    }

    /// <summary>
    /// Draws meshes of one material one by one. What the calls need is collected first: the objects are scattered over the memory, and the processor
    /// can wait for many of them at once only while it does nothing else.
    /// </summary>
    int DrawMeshes(in DrawContext context, int place)
    {
        var count = 0;
        while (count < batch.Length && place + count < Count)
        {
            ref readonly var item = ref items[order[place + count]];
            if (item.Material != context.Material || !item.Mesh.Exists() || count > 0 && CountEqual(place + count) >= FewestInstances) break;
            batch[count++] = item.Mesh.Prepare(Gpu.GL, item.Part, item.Pose.LocalToWorld);
        }

        context.DrawEach(batch.AsSpan(0, count));
        return count;
    }

    /// <summary>The sort key. From the highest bits on: transparent or not, order, queue; then state and nearness, or distance and age.</summary>
    static ulong Key(Renderer renderer, Material material, Mesh? mesh, float distance)
    {
        var isSeeThrough = material.Queue > RenderQueue.LastOpaque;
        var order = (ulong)(Math.Clamp(renderer.SortingOrder, -1024, 1023) + 1024);
        var queue = (ulong)Math.Clamp(material.Queue, 0, 8191);
        var head = (isSeeThrough ? 1UL << 63 : 0) | order << 52 | queue << 39;
        var near = (ulong)BitConverter.SingleToUInt32Bits(distance); // grows with the distance
        if (isSeeThrough) return head | (~near >> 8 & 0x7FFFFF) << 16 | (uint)renderer.InstanceId & 0xFFFF;
        return head | ((ulong)material.Shader.Number & 0x7F) << 32
            | ((ulong)material.InstanceId & 0x3FF) << 22
            | ((ulong)(mesh.Exists() ? mesh.InstanceId : 0) & 0x3FF) << 12
            | near >> 19;
    }

    int CountEqual(int place)
    {
        ref readonly var first = ref items[order[place]];
        if (!first.Mesh.Exists()) return 1;
        var end = place + 1;
        while (end < Count)
        {
            ref readonly var next = ref items[order[end]];
            if (next.Mesh != first.Mesh || next.Material != first.Material || next.Part != first.Part) break;
            end++;
        }

        return end - place;
    }

    void DrawEqual(in DrawContext context, int place, int count)
    {
        ref readonly var item = ref items[order[place]];
        var room = poses.Resize(count);
        for (var i = 0; i < count; i++) room[i] = items[order[place + i]].Pose.LocalToWorld;
        context.DrawInstanced(item.Mesh!, item.Material, poses, item.Part);
    }

    /// <param name="Mesh">Set if the renderer only draws this mesh with the material's values. Equal entries can then share a draw call.</param>
    public readonly record struct Entry(Renderer Renderer, int Part, Material Material, Mesh? Mesh, Transform Pose);
}
