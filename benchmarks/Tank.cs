using System.Runtime.CompilerServices;

namespace Benchmarks;

/// <summary>The least that a method can do, to see what a hook adds.</summary>
public class Tank
{
    double fuel = 50;

    [MethodImpl(MethodImplOptions.NoInlining)]
    public double Burn(double used) => fuel -= used;
}
