using BenchmarkDotNet.Attributes;

namespace Benchmarks;

/// <summary>What it costs to read a battle message, against a plain look-up and cast in the same table.</summary>
[MemoryDiagnoser]
public class TypedReadBenchmarks
{
    readonly Dictionary<byte, object?> missile = new()
    {
        [207] = 4711,
        [120] = 12,
        [121] = 83.25f,
        [209] = 4712L,
        [164] = 1,
        [173] = 9,
        [125] = true,
        [219] = 5000,
    };

    [Benchmark(Baseline = true, OperationsPerInvoke = 5)]
    public float PlainLookUp()
    {
        var sum = 0f;
        if (missile.TryGetValue(207, out var shooter)) sum += (int)shooter!;
        if (missile.TryGetValue(120, out var weapon)) sum += (int)weapon!;
        if (missile.TryGetValue(121, out var time)) sum += (float)time!;
        if (missile.TryGetValue(173, out var shot)) sum += (int)shot!;
        if (missile.TryGetValue(125, out var left)) sum += (bool)left! ? 1 : 0;
        return sum;
    }

    [Benchmark(OperationsPerInvoke = 5)]
    public float TypedRead() =>
        missile.Get<int>(207) + missile.Get<int>(120) + missile.Get<float>(121) + missile.Get<int>(173) + (missile.Get<bool>(125) ? 1 : 0);

    /// <summary>A number that arrives wider than it is read.</summary>
    [Benchmark]
    public int NarrowedRead() => missile.Get<int>(209);
}
