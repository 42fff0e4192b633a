using System.Collections.Concurrent;

namespace OrrinEngine;

/// <summary>The name of a shader value as a number. Strings convert implicitly; keep the result in a static field where you set the value often.</summary>
public readonly record struct PropertyId
{
    [KeptState("Numbers are handed out once per process.")]
    static readonly ConcurrentDictionary<string, int> known = new();

    [KeptState("Numbers are handed out once per process.")]
    static int lastNumber;

    readonly int number;

    PropertyId(int number) => this.number = number;

    public static implicit operator PropertyId(string name) =>
        new(known.GetOrAdd(name, static _ => Interlocked.Increment(ref lastNumber)));
}
