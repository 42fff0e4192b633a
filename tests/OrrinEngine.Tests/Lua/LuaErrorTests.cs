/*
 * Checks what a failing script reports: the message with its place, the C# cause inside it, and
 * what the JSON module says of bad input. The constructor gives each test its own environment with
 * a Craft as the global c, whose Fail and Call methods throw and call back into Lua. Scripts run
 * under a chunk name such as "page.Main", which the messages then repeat.
 */
namespace OrrinEngine.Tests.Lua;

public class LuaErrorTests : IDisposable
{
    readonly LuaEnv env = new(new LuaClasses(typeof(Craft)));

    public LuaErrorTests() => env.Set("c", new Craft());

    public void Dispose() => env.Dispose();

    /// <summary>
    /// Arguments are counted with the object first, so in c:Left('x') the text is argument 2, while
    /// c.Left(3) puts the number where the Craft belongs. A table thrown with error gets no place
    /// in front, since Lua adds one to text only.
    /// </summary>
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
        // The environment has to stay usable after each kind of error.
        Assert.Equal([2L], env.Run("return 1 + 1"));
    }

    /// <summary>
    /// The error passes from C# to Lua to C# to Lua and out again, and is wrapped twice on the way,
    /// hence the two InnerException steps to the cause.
    /// </summary>
    [Fact]
    public void ErrorsCrossAllLevelsAndKeepTheirCause()
    {
        var error = Assert.Throws<LuaException>(() => env.Run("""
            local function dive() c:Call(function() c:Fail('deep') end) end
            dive()
            """, "dive"));

        Assert.Equal("dive:1: InvalidOperationException: deep", error.Message);
        // The trace may call dive a local or an upvalue; both are accepted.
        Assert.Contains("in upvalue 'dive'", error.LuaTrace!.Replace("in local", "in upvalue"));
        Assert.IsType<InvalidOperationException>(error.InnerException!.InnerException);
        // Level 0 keeps Lua from adding a place, so the text must come back through C# as exactly
        // 'mine'.
        env.Run("assert(not pcall(c.Fail, c, 'x')) local ok, text = pcall(function() c:Call(function() error('mine', 0) end) end) assert(text == 'mine')");
    }

    /// <summary>
    /// A null in a list has to be json.null, because a nil would leave a hole and make the length
    /// of 4 unreliable. Decoded empty lists and maps must remember which they were to be written
    /// back as [] and {}.
    /// </summary>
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
