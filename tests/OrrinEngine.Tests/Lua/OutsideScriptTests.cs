/*
 * Runs scripts that would loop for ever or fill the memory, and checks that limits stop them with
 * a LuaException. An environment with limits can be made only while the setting "lua.outside" is
 * true, so the constructor turns it on after a reset. Dispose resets the engine again to keep the
 * setting from later tests.
 */
namespace OrrinEngine.Tests.Lua;

public class OutsideScriptTests : IDisposable
{
    public OutsideScriptTests()
    {
        Engine.Reset();
        Settings.Set("lua.outside", "true");
    }

    public void Dispose() => Engine.Reset();

    /// <summary>
    /// Several scripts try to survive being stopped, by catching the error, by moving into a
    /// coroutine, or by looping on in a handler, a __close or a __gc function. Others spend their
    /// time or memory inside a single library call, where no further Lua code runs: (''):rep(1
    /// &lt;&lt; 60) needs no memory but 2^60 rounds.
    /// </summary>
    [Theory]
    [InlineData("while true do end")]
    [InlineData("while true do pcall(function() while true do end end) end")]
    [InlineData("while true do coroutine.wrap(function() while true do end end)() end")]
    [InlineData("while true do coroutine.resume(coroutine.create(function() while true do end end)) end")]
    [InlineData("local x<close> = setmetatable({}, { __close = function() while true do end end }) while true do end")]
    [InlineData("local s = 'x' while true do s = s .. s end")]
    [InlineData("local t = {} while true do t[#t + 1] = {} end")]
    [InlineData("return ('x'):rep(1e10)")]
    [InlineData("return (''):rep(1 << 60)")]
    [InlineData("table.move({}, 1, 1 << 60, 2)")]
    [InlineData("table.insert(setmetatable({}, { __len = function() return 1 << 60 end }), 1, 1)")]
    [InlineData("return #CS.System.String('x', 1 << 28)")]
    [InlineData("xpcall(function() while true do end end, function() while true do end end)")]
    [InlineData("setmetatable({}, { __gc = function() while true do end end })")]
    [InlineData("while true do table.sort({ 3, 1, 2, 5, 4 }, function() return true end) end")]
    [InlineData("local json = require 'rapidjson' local t = {} while true do t[#t + 1] = json.encode(t) end")]
    public void NothingRunsOnOrEatsTheMemory(string script)
    {
        using var env = new LuaEnv(limits: new LuaLimits(1_000_000, 16 << 20));
        env.AddJson("rapidjson");
        Assert.Throws<LuaException>(() => env.Run(script));
        // Being stopped must not use up the environment: the next script still gets its turn.
        Assert.Equal([2L], env.Run("return 1 + 1"));
    }

    [Fact]
    public void OnlyASettingLetsThemIn()
    {
        Settings.Set("lua.outside", "false");
        Assert.Throws<InvalidOperationException>(() => new LuaEnv(limits: new LuaLimits()));
    }
}
