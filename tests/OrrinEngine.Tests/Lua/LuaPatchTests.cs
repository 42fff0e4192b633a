/*
 * Replaces C# methods by Lua functions and checks the results by calling the methods from C# as
 * usual. Patch writes a line of Lua that calls LuaPatches.Set, so the tests take the same way as a
 * script would. The patches are static and would reach into other tests, so Dispose clears them,
 * and does so before it closes the environment that their functions live in.
 */
namespace OrrinEngine.Tests.Lua;

public class LuaPatchTests : IDisposable
{
    readonly LuaEnv env = new(new LuaClasses(typeof(Gun), typeof(Rack<>), typeof(Shell), typeof(LuaPatches)));
    readonly Gun gun = new();

    public void Dispose()
    {
        LuaPatches.Clear();
        env.Dispose();
    }

    /// <summary>
    /// A name with parameter types patches that overload alone, a bare name patches both, and nil
    /// brings the C# code back.
    /// </summary>
    [Fact]
    public void AMethodIsReplacedAndPutBack()
    {
        Patch("Gun", "Fire(Int32)", "function(self, count) return self.Rounds .. ' of ' .. count end");
        Assert.Equal("10 of 3", gun.Fire(3));
        Assert.Equal("red round", gun.Fire("red"));

        Patch("Gun", "Fire", "function() return 'jammed' end");
        Assert.Equal("jammedjammed", gun.Fire(3) + gun.Fire("red"));

        Patch("Gun", "Fire", "nil");
        Assert.Equal("3 rounds", gun.Fire(3));
    }

    [Fact]
    public void EveryKindOfMethodHasItsHook()
    {
        Patch("Gun", "Describe", "function(name) return name .. '!' end");
        Assert.Equal("ace!", Gun.Describe("ace"));
        Patch("Gun", "get_Maker", "function() return 'Lua' end");
        Assert.Equal("Lua", Gun.Maker);

        // An out parameter isn't passed to the function. Its value comes back after the return
        // value, in the order of the parameters: true, then 4 * 2 for taken, then 5 + 1 for total.
        Patch("Gun", "Take", "function(self, wanted, total) return true, wanted * 2, total + 1 end");
        var total = 5L;
        Assert.True(gun.Take(4, out var taken, ref total));
        Assert.Equal((8, 6L), (taken, total));

        Patch("Gun", "Pick", "function(self, first, second) return first end");
        Assert.Equal((1, "a"), (gun.Pick(1, 2), gun.Pick("a", "b")));
        Patch("Gun", "Belt", "function(self) return nil end");
        Assert.Null(gun.Belt());

        // The function runs after the constructor's own body, even after its early return: 30 + 3
        // is 33, and 0 - 1 is -1. The constructor without parameters keeps its 10.
        Patch("Gun", ".ctor(Int32)", "function(self, rounds) self.Rounds = self.Rounds + rounds end");
        Assert.Equal((10, 33, -1), (new Gun().Rounds, new Gun(3).Rounds, new Gun(-1).Rounds));

        Patch("Rack", "Get", "function(self, place) return place end");
        Assert.Equal(7, new Rack<int>(1).Get(7));

        var shell = new Shell(2);
        // For a struct the function returns self, and that value becomes the new shell. The C#
        // body would have given 2 + 9.
        Patch("Shell", "Load", "function(self, more) self.Weight = more return self end");
        shell.Load(9);
        Assert.Equal(9, shell.Weight);
    }

    [Fact]
    public async Task UntouchedMethodsWorkAsBefore()
    {
        var total = 0L;
        Assert.True(gun.Take(4, out _, ref total));
        Assert.Equal(4, total);
        Assert.Equal(int.MaxValue, new Gun(int.MaxValue).Rounds);
        Assert.Equal(10, gun.Belt().Count());
        Assert.Equal(10, await gun.Reload());
        Assert.Throws<LuaException>(() => Patch("Gun", "Explode", "nil"));
    }

    /// <summary>
    /// The function is pasted in as Lua source, which is why "nil" works too. The method stands in
    /// single quotes and so can't contain one.
    /// </summary>
    void Patch(string type, string method, string function) =>
        env.Run($"local T = CS.OrrinEngine.Tests.Lua CS.OrrinEngine.LuaPatches.Set(T.{type}, '{method}', {function})");
}
