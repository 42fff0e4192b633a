/*
 * Checks who keeps what alive between .NET and Lua, and that calls and errors cross the border
 * intact. The tests let both sides hold objects and functions of each other, drop them, run
 * Collect and look at the counts the environment still holds. MakeEnv gives each environment the
 * same craft as the global c.
 */
using System.Runtime.CompilerServices;

namespace OrrinEngine.Tests.Lua;

public class LuaLifetimeTests
{
    readonly Craft craft = new();

    [Fact]
    public void EnvironmentsShareObjectsButNothingElse()
    {
        using var one = MakeEnv();
        using var two = MakeEnv();
        foreach (var env in new[] { one, two }) env.Run("n = 0 c:add_Fired(function(_, at) n = n + at end)");
        two.Set("n", 10);
        craft.Fire(1);

        // Both handlers ran on the one craft, yet each added 1 to its own n: 0 became 1, and 10
        // became 11.
        Assert.Equal((1, 11), (one.Get<int>("n"), two.Get<int>("n")));
        two.Dispose();
        Assert.Throws<ObjectDisposedException>(() => craft.Fire(1));
    }

    [Fact]
    public void OtherThreadsAreRefused()
    {
        using var env = MakeEnv();
        Exception? error = null;
        // The exception is caught on the thread itself, where it would otherwise end the process,
        // and read after Join.
        var other = new Thread(() => error = Record.Exception(() => env.Run("return 1")));
        other.Start();
        other.Join();
        Assert.IsType<InvalidOperationException>(error);
    }

    [Fact]
    public void NothingIsLeftOfWhatBothSidesHaveDropped()
    {
        using var env = MakeEnv();
        // Each round hands a new closure to .NET and a new object to Lua, so a leak on either side
        // would leave thousands, far above the limit of 5.
        env.Run("""
            for i = 1, 5000 do
                c:Call(function() return i end)
                local other = CS.OrrinEngine.Tests.Lua.Craft() other.Fuel = i c:Echo({ other })
            end
            """);
        Collect(env);

        Assert.InRange(env.HeldObjects, 0, 5);
        Assert.InRange(env.HeldReferences, 0, 5);
    }

    [Fact]
    public void AnEnvironmentLivesAsLongAsItsFunctions()
    {
        var env = UseAbandoned();
        // Collect needs an environment to work with, and using the abandoned one would keep it
        // alive.
        using var next = MakeEnv();
        Collect(next);
        Assert.False(env.TryGetTarget(out _));
    }

    /// <summary>Everything at once, while the garbage collector never rests.</summary>
    [Fact]
    public void CallsErrorsAndCollectionsMix()
    {
        using var end = new CancellationTokenSource(TimeSpan.FromSeconds(2));
        var noise = new Thread(() =>
        {
            for (var i = 0; !end.IsCancellationRequested; i++)
            {
                // Cycles through generations 0, 1 and 2, so collections of each depth fall between
                // the calls.
                GC.Collect(i % 3);
                Thread.Sleep(1);
            }
        });
        noise.Start();

        LuaEnv[] envs = [MakeEnv(), MakeEnv(), MakeEnv()];
        foreach (var env in envs) env.Run("V = CS.System.Numerics.Vector3 Craft = CS.OrrinEngine.Tests.Lua.Craft round = 0");
        while (!end.IsCancellationRequested)
        {
            foreach (var env in envs)
            {
                // Each pass adds and removes a handler, which must leave no listener, and raises
                // errors in .NET, in Lua and through nested calls, where pcall must catch them.
                // The coroutine yields once and fails when resumed. For i = 5, the vector's X must
                // be 7 and the answer 10.
                env.Run("""
                    round = round + 1
                    collectgarbage(round % 2 == 0 and 'generational' or 'incremental')
                    for i = 1, 500 do
                        local q = Craft('n' .. i) assert(q.Name == 'n' .. i)
                        local f = function(from) assert(from == q) end
                        q:add_Fired(f) q:Fire(i) q:remove_Fired(f) assert(q.Listeners == 0)
                        assert(not pcall(q.Fail, q, 'x'))
                        assert(not pcall(function() c:Call(function() q:Fail('y') end) end))
                        assert(not pcall(function() c:Call(function() error('z') end) end))
                        local co = coroutine.wrap(function() c:Call(function() pcall(q.Fail, q, 'c') end) coroutine.yield(1) q:Fail('d') end)
                        co() assert(not pcall(co))
                        local v = q:Move(V(i, i, i)) + V(1, 1, 1) assert(v.X == i + 2)
                        assert(q:Ask(function(x) return x * i end) == 2 * i) assert(q:Echo(q) == q)
                    end
                    """);
                env.Tick();
            }
        }

        // The collecting thread must be finished before the held objects are counted.
        noise.Join();
        foreach (var env in envs)
        {
            Collect(env);
            Assert.InRange(env.HeldObjects, 0, 10);
            Assert.InRange(env.HeldReferences, 0, 10);
            env.Dispose();
        }
    }

    LuaEnv MakeEnv()
    {
        var env = new LuaEnv(new LuaClasses(typeof(Craft), typeof(Vector3)));
        env.Set("c", craft);
        return env;
    }

    /// <summary>In methods of their own, so that the test's frame holds nothing.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    static WeakReference<LuaEnv> UseAbandoned()
    {
        var count = Abandon(out var env);
        GC.Collect();
        GC.WaitForPendingFinalizers();
        // The tuple is evaluated from left to right, so 1 and 2 show that the state survived the
        // collection with only the delegate holding it.
        Assert.Equal((1, 2), (count(), count()));
        return env;
    }

    [MethodImpl(MethodImplOptions.NoInlining)]
    static Func<int> Abandon(out WeakReference<LuaEnv> weak)
    {
        var env = new LuaEnv();
        weak = new WeakReference<LuaEnv>(env);
        env.Run("n = 0 function count() n = n + 1 return n end");
        return env.Get<Func<int>>("count")!;
    }

    /// <summary>
    /// What one side drops may free something on the other, so the rounds repeat. Finalizers finish
    /// before Tick so that it sees their results, and Lua collects twice because an object with a
    /// finalizer is freed only in a later cycle.
    /// </summary>
    static void Collect(LuaEnv env)
    {
        for (var i = 0; i < 3; i++)
        {
            GC.Collect();
            GC.WaitForPendingFinalizers();
            env.Tick();
            env.Run("collectgarbage() collectgarbage()");
        }
    }
}
