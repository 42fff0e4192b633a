/*
 * Runs LunoEnvManager against small script packages written by each test. The order matters: the
 * package is written first, then Init loads core.QX4GameRuntime and finds the functions the game
 * calls, and Engine.Step drives them. FuncMgr is the path from C# into those functions, while Env
 * lets a test look at the script's globals. The package is disposed after each test.
 */
using Zarn;

namespace QX4.Tests.LuaBridge;

public class LunoEnvManagerTests : IDisposable
{
    /// <summary>
    /// The global functions are the ones C# calls by name. They note calls in the global table
    /// calls, or hand their arguments back so that a test can see what arrived.
    /// </summary>
    const string Runtime = """
        local json = require 'rapidjson'
        calls = {}
        local function count(name) calls[name] = (calls[name] or 0) + 1 end
        function GameRuntime_Update() count 'update' end
        function GameRuntime_FixedUpdate() count 'fixed' end
        function GameRuntime_OnApplicationPause(paused) calls.paused = paused end
        function GetPvpTerrain() return CS.Zarn.TerrainName.HY end
        function CalcRewardPowerCrystal(mode, x, level, seed) return mode, level, seed end
        function CalcBattleResult_Online(text) return json.decode(text).winner end
        """;

    readonly ScriptPackage package = new();

    public void Dispose() => package.Dispose();

    static LunoEnvManager Manager => LunoEnvManager.Inst;

    [Fact]
    public void TheRuntimeHearsOfFramesAndPauses()
    {
        package.Write(("core.QX4GameRuntime", Runtime));
        Manager.Init();
        Engine.Step();
        Engine.Step();

        // Updates match the two steps exactly, while the number of fixed updates per step is left
        // open.
        Assert.Equal(2, Manager.Env.Get<int>("calls.update"));
        Assert.True(Manager.Env.Get<int>("calls.fixed") > 0);
    }

    [Fact]
    public void BattlesAskTheScripts()
    {
        package.Write(("core.QX4GameRuntime", Runtime));
        Manager.Init();
        var functions = Manager.FuncMgr!;
        // The script returns mode, level and seed, which fill the three out values in that order.
        // BOSS arrives as 1, and the 0 is the argument x, which the script ignores.
        functions.CalcRewardPowerCrystal(Zarn.QX4.GameMode.BOSS, 0, 7, 9, out var fragment, out var shard, out var crystal);

        Assert.Equal((1, 7, 9), (fragment, shard, crystal));
        Assert.Equal(TerrainName.HY, functions.GetPvpTerrain());
        Assert.Equal("ace", functions.CalcBattleResult("""{"winner":"ace"}"""));

        using var log = new LogCapture();
        // Broken JSON fails inside the script; the error is logged together with the input and
        // still reaches the caller.
        Assert.Throws<LuaException>(() => functions.CalcBattleResult("{"));
        Assert.Contains("Error: 战斗结算错误,结算参数:{", log.Lines);

        // A single nil clears both names, as Lua fills missing values with nil. Init without
        // Unload does not run the script again, which would bring them back; it only looks the
        // functions up anew.
        Manager.Env.Run("GetPvpTerrain, CalcBattleResult_Online = nil");
        Manager.Init();
        // A missing terrain function throws, whereas a missing battle function just gives null.
        Assert.Throws<MissingMethodException>(() => functions.GetPvpTerrain());
        Assert.Null(functions.CalcBattleResult("{}"));
    }

    [Fact]
    public void NewScriptsTakeOverAfterUnload()
    {
        package.Write(("core.QX4GameRuntime", "version = 1 function old() return version end"));
        Manager.Init();
        // Held as a delegate across the unload, to show below that it still works on the old
        // environment and returns 1.
        var old = Manager.Env.Get<Func<int>>("old")!;

        package.Write(("core.QX4GameRuntime", "version = 2"));
        // Drops the old environment, so that Init reads the new text and nothing defined earlier
        // remains.
        Manager.Unload();
        Manager.Init();

        Assert.Equal(2, Manager.Env.Get<int>("version"));
        Assert.Null(Manager.Env.Get<Func<int>>("old"));
        Assert.Equal(1, old());
    }

    [Fact]
    public void ABrokenRuntimeIsLoggedAndTheGameGoesOn()
    {
        package.Write(("core.QX4GameRuntime", "function GameRuntime_Update( end"));
        using var log = new LogCapture();
        Manager.Init();
        // The frame must pass even though the script defined no update function.
        Engine.Step();

        Assert.Contains("Error: Lua 脚本载入报错!", log.Lines);
        // The message names the script and the line where parsing failed.
        Assert.Contains(log.Lines, line => line.Contains("core.QX4GameRuntime:1:"));
        // The function manager exists even after a failed load, so callers do not meet null.
        Assert.NotNull(Manager.FuncMgr);
    }

    [Fact]
    public void AWaitingScriptIsCalledBack()
    {
        // The coroutine yields twice, so it needs several frames to end, and only then may the
        // callback set done.
        Manager.Env.Run("CS.LunoEnvManager.Inst:YieldAndCallback(function() coroutine.yield() coroutine.yield() end, function() done = true end)");
        Engine.Step();
        Assert.False(Manager.Env.Get<bool>("done"));
        Engine.Step();
        Engine.Step();
        Assert.True(Manager.Env.Get<bool>("done"));
    }
}
