namespace OrrinEngine.Tests.Lua;

public class LuaErrorTests : IDisposable
{
    readonly LuaEnv env = new(new LuaClasses(typeof(Craft)));

    public LuaErrorTests() => env.Set("c", new Craft());

    public void Dispose() => env.Dispose();

    [Theory]
    [InlineData("x = = 1", "page.Main:1: unexpected symbol near '='")]
    [InlineData("\nmissing()", "page.Main:2: attempt to call a nil value (global 'missing')")]
    [InlineData("error { code = 1 }", "table: ")]
    [InlineData("c:Fail('why')", "page.Main:1: InvalidOperationException: why")]
    [InlineData("c:Left('x')", "page.Main:1: ArgumentException: argument 2: Double expected, got text")]
    [InlineData("c.Left(3)", "page.Main:1: ArgumentException: argument 1: Craft expected, got number")]
    [InlineData("c:Load({})", "page.Main:1: MissingMethodException: No overload of Craft.Load takes these 1 arguments.")]
    [InlineData("c.Nothing = 1", "page.Main:1: MissingMemberException: Craft has no member \"Nothing\" to write to.")]
    [InlineData("c:GetType().Assembly = 1", "page.Main:1: MissingMemberException")]
    [InlineData("require 'nowhere'", "page.Main:1: module 'nowhere' not found:")]
    public void ScriptErrorsNameTheirPlace(string script, string message)
    {
        var error = Assert.Throws<LuaException>(() => env.Run(script, "page.Main"));
        Assert.StartsWith(message, error.Message);
        Assert.Equal([2L], env.Run("return 1 + 1"));
    }

    [Fact]
    public void ErrorsCrossAllLevelsAndKeepTheirCause()
    {
        var error = Assert.Throws<LuaException>(() => env.Run("""
            local function dive() c:Call(function() c:Fail('deep') end) end
            dive()
            """, "dive"));

        Assert.Equal("dive:1: InvalidOperationException: deep", error.Message);
        Assert.Contains("in upvalue 'dive'", error.LuaTrace!.Replace("in local", "in upvalue"));
        Assert.IsType<InvalidOperationException>(error.InnerException!.InnerException);
        env.Run("assert(not pcall(c.Fail, c, 'x')) local ok, text = pcall(function() c:Call(function() error('mine', 0) end) end) assert(text == 'mine')");
    }

    [Theory]
    [InlineData("local t = {}\nwhile true do t[#t + 1] = { {}, {} } end", 60, "page.Main:2: the script took more than 50 MB of memory")]
    [InlineData("coroutine.wrap(function()\nwhile true do end end)()", 0.3f, "page.Main:2: the script ran for 0.3 seconds without an end")]
    [InlineData("while true do pcall(function()\nwhile true do end end) end", 0.3f, "page.Main:")]
    [InlineData("while true do pcall(coroutine.wrap(function() while true do end end)) end", 0.3f, "page.Main:1: the script ran")]
    public void EndlessScriptsAreEnded(string script, float seconds, string message)
    {
        (LuaWatchdog.HangSeconds, LuaWatchdog.MostMegabytes) = (seconds, 50);
        try
        {
            Assert.StartsWith(message, Assert.Throws<LuaException>(() => env.Run(script, "page.Main")).Message);
            LuaWatchdog.HangSeconds = 60; // a busy machine takes its time for these
            env.Run("for i = 1, 3e6 do end coroutine.wrap(function() for i = 1, 3e6 do end end)()");
            LuaWatchdog.HangSeconds = seconds;
            env.Set("wait", () => Thread.Sleep(500));
            env.Run("wait() for i = 1, 1e5 do end");
        }
        finally
        {
            (LuaWatchdog.HangSeconds, LuaWatchdog.MostMegabytes) = (5, 512);
        }
    }

    [Fact]
    public void AScriptThatHangsAgainAndAgainIsNotWaitedFor()
    {
        try
        {
            foreach (var seconds in (float[])[0.2f, 0.2f, 30])
            {
                LuaWatchdog.HangSeconds = seconds;
                Assert.Contains("0.2 seconds", Assert.Throws<LuaException>(() => env.Run("while true do end")).Message);
            }
        }
        finally
        {
            LuaWatchdog.HangSeconds = 5;
        }
    }

    [Fact]
    public void JsonTellsWhatIsWrong()
    {
        env.AddJson("rapidjson");
        env.Run("""
            local json = require 'rapidjson'
            local function same(a, b) if a ~= b then error(tostring(a) .. ' is not ' .. tostring(b), 2) end end
            local data = json.decode '{"id":9007199254740993,"list":[1,2.5,null,"é\\n"],"none":[],"map":{}}'
            same(data.id, 9007199254740993) same(#data.list, 4) same(data.list[3], json.null) same(data.list[4], 'é\n')
            same(json.encode(data.list), '[1,2.5,null,"é\\n"]') same(json.encode(data.none), '[]') same(json.encode(data.map), '{}')
            same(json.encode { [5] = true }, '{"5":true}')
            same(select('#', json.decode '{"a":'), 2) same(json.decode '1 2', nil)
            data.self = data
            local ok, text = pcall(json.encode, data) same(ok, false) assert(text:find 'contains itself')
            """);
    }
}
