/*
 * Times one Broadcast to ten handlers that Listen registers once beforehand; their sum goes into
 * heard, which is returned so that it counts as used.
 */
using BenchmarkDotNet.Attributes;
using Messegers;

namespace Benchmarks;

/// <summary>An event that 10 listeners hear; it has to get by without allocating.</summary>
[MemoryDiagnoser]
public class EventBenchmarks
{
    int heard;

    [GlobalSetup]
    public void Listen()
    {
        for (var i = 0; i < 10; i++)
        {
            // A copy for each closure: all would share i and read 10 after the loop.
            var weight = i;
            Callback<int, float> handler = (unit, damage) => heard += weight + unit;
            Messenger<int, float>.AddListener(MessengerName.MSG_UnitDecreaseHP, handler);
        }
    }

    [Benchmark]
    public int Broadcast()
    {
        Messenger<int, float>.Broadcast(MessengerName.MSG_UnitDecreaseHP, 4711, 12.5f);
        return heard;
    }
}
