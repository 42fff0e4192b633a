/*
 * Times small statements in both directions across the border between Lua and C#, with two plain
 * C# calls for comparison. Each row pairs a name with an action that repeats its call as often as
 * asked; Loop makes such actions from Lua text. After all rows are warmed up, the rounds go
 * through them in turn, and the median time and the last round's bytes are printed for each.
 */
using System.Diagnostics;
using System.Globalization;

namespace Benchmarks;

/// <summary>What a call between Lua and C# costs: one row for each kind, with its median time and the managed memory it takes.</summary>
static class LuaBenchmark
{
    const int Rounds = 15;
    const int CallsPerRound = 50_000;

    static readonly string[] statements =
    [
        "Plane.Add(1.5,2.5)", "local x=Plane.Gravity", "p:Hit(2.5)", "local x=p.Fuel", "p.Fuel=2", "local x=p:Move(v)", "local x=v.X", "local x=v+v",
        "p:Over(1,2)", "p:Over(1.5)", "local x=p.List",
    ];

    public static void Run()
    {
        var env = new LuaEnv(new LuaClasses(typeof(LuaPlane), typeof(Vector3)));
        env.Set("p", new LuaPlane());
        env.Run("v=CS.System.Numerics.Vector3(1,2,3) Plane=CS.Benchmarks.LuaPlane");
        env.Run("function add(a,b) return a+b end");

        var rows = statements.Select(statement => (statement, Loop(env, statement))).ToList();
        var add = env.Get<Func<double, double, double>>("add")!;
        rows.Add(("C# -> Lua, delegate Func<double,double,double>", count =>
        {
            for (var i = 0; i < count; i++) add(1.5, 2.5);
        }
        ));

        var tank = new Tank();
        var patchable = new PatchableTank();
        rows.Add(("C# method", count =>
        {
            for (var i = 0; i < count; i++) tank.Burn(1);
        }
        ));
        rows.Add(("C# method that Lua may replace", count =>
        {
            for (var i = 0; i < count; i++) patchable.Burn(1);
        }
        ));

        foreach (var (_, run) in rows) WarmUp(run);
        var times = rows.Select(_ => new double[Rounds]).ToArray();
        var bytes = new double[rows.Count];
        for (var round = 0; round < Rounds; round++)
        {
            for (var row = 0; row < rows.Count; row++)
            {
                var before = GC.GetAllocatedBytesForCurrentThread();
                var start = Stopwatch.GetTimestamp();
                rows[row].Item2(CallsPerRound);
                // One call into the loop covers 50,000 statements: 5 ms in all is 100 ns each,
                // with the loop's own cost in it.
                times[row][round] = Stopwatch.GetElapsedTime(start).TotalNanoseconds / CallsPerRound;
                bytes[row] = (GC.GetAllocatedBytesForCurrentThread() - before) / (double)CallsPerRound;
            }
        }

        // LuaComparison cuts these lines by column: 50 characters for the name, then 8 for the
        // time. Change both together.
        for (var row = 0; row < rows.Count; row++)
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{rows[row].Item1,-50} {times[row].Order().ElementAt(Rounds / 2),7:F1} ns {bytes[row],6:F1} B"));
    }

    static Action<int> Loop(LuaEnv env, string statement)
    {
        // The locals spare a global lookup in each pass. Each call defines loop anew, so the
        // delegate is fetched before the next one.
        env.Run($"local p,v,Plane=p,v,Plane function loop(n) for i=1,n do {statement} end end");
        return env.Get<Action<int>>("loop")!;
    }

    /// <summary>Long enough for the runtime's best code.</summary>
    static void WarmUp(Action<int> run)
    {
        for (var watch = Stopwatch.StartNew(); watch.ElapsedMilliseconds < 300;) run(10_000);
    }
}
