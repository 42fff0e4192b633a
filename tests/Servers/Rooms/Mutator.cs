using System.Numerics;
using RoomProtocol;
using Table = System.Collections.Generic.Dictionary<byte, object?>;

namespace Servers;

/// <summary>Makes bad messages out of good ones, for fuzz tests.</summary>
public sealed class Mutator(int seed)
{
    public Random Random { get; } = new(seed);

    public T Pick<T>(IReadOnlyList<T> items) => items[Random.Next(items.Count)];

    /// <summary>A copy with a few bytes changed, cut short or lengthened.</summary>
    public byte[] Mutate(ReadOnlySpan<byte> message)
    {
        var bytes = message.ToArray();
        if (Random.Next(4) == 0) Array.Resize(ref bytes, Random.Next(bytes.Length + 8));
        for (var changes = Random.Next(1, 4); changes > 0 && bytes.Length > 0; changes--) bytes[Random.Next(bytes.Length)] = (byte)Random.Next(256);
        return bytes;
    }

    /// <summary>A copy that is still well-formed, with one entry removed, replaced or added.</summary>
    public object? MutateValue(object? value)
    {
        if (value is Table[] { Length: > 0 } tables) return tables.Select(table => Random.Next(2) == 0 ? table : MutateValue(table) as Table ?? []).ToArray();
        if (value is not Table { Count: > 0 } original || Random.Next(20) == 0) return AnyValue();

        var copy = new Table(original);
        var key = Random.Next(4) == 0 ? (byte)Random.Next(256) : Pick([.. copy.Keys]);
        if (Random.Next(4) == 0) copy.Remove(key);
        else copy[key] = MutateValue(copy.GetValueOrDefault(key));
        return copy;
    }

    public object? AnyValue() => Pick<object?>(
    [
        null, true, false, (byte)Random.Next(12), (short)-1, 0, Random.Next(1000, 1010), int.MinValue, int.MaxValue, long.MaxValue,
        -1f, 0.5f, float.MaxValue, double.MaxValue, "", "{", "[[1]]", new Vector3(1e30f), new byte[3], new[] { -1, 1 }, new[] { "QX4_55", "" },
        new Table(), new Table[] { [] }, new Dictionary<byte, int> { [148] = 1 }, new Dictionary<string, bool> { [""] = true },
        new Dictionary<string, object?> { ["RoomData"] = 1 }, new CustomValue(70, new byte[Random.Next(150)]),
    ]);
}
