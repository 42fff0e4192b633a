/*
 * Runs Lua scripts against a Craft and checks that calls, values, delegates and loops cross
 * between Lua and C# as they should. The set of known classes is shared by all tests, while the
 * environment and the Craft are made anew for each. The constructor sets up what the scripts lean
 * on: the global c, the shortcuts T and V, and the function same. A failed comparison in a script
 * is a Lua error, which comes out of Run as an exception and fails the test.
 */
namespace OrrinEngine.Tests.Lua;

public class LuaTests : IDisposable
{
    static readonly LuaClasses classes = new(typeof(Craft), typeof(Machine), typeof(Gear), typeof(Vector3), typeof(List<>));

    readonly LuaEnv env = new(classes);
    readonly Craft craft = new("ace");

    public LuaTests()
    {
        env.Set("c", craft);
        // Level 2 makes the error point at the line that called same, not at same itself.
        env.Run("""
            T = CS.OrrinEngine.Tests.Lua
            V = CS.System.Numerics.Vector3
            function same(a, b) if a ~= b then error(tostring(a) .. ' is not ' .. tostring(b), 2) end end
            """);
    }

    public void Dispose() => env.Dispose();

    /// <summary>
    /// A few cases need their numbers: pairs over an array counts from 0, so 7, 8, 9 give 0 * 7 + 1
    /// * 8 + 2 * 9 = 26. The largest ulong has the same bits as -1 in Lua's signed integers. A
    /// handler is removed by passing the same function again, so both conversions must give equal
    /// delegates. In the last case, load gets text that starts like a compiled chunk and must
    /// refuse it.
    /// </summary>
    [Theory]
    [InlineData("constructors", "same(T.Craft().Name, 'craft') same(T.Craft('b').Fuel, 50) same(T.Craft('b', 7).Fuel, 7)")]
    [InlineData("statics", "same(T.Craft.Add(1, 2), 3) same(T.Craft.Gravity, 9.81) T.Craft.Motto = 'on' same(T.Craft.Motto, 'on') T.Craft.Built = 4 same(T.Craft.Built, 4)")]
    [InlineData("members", "c.Fuel = 20 same(c:Left(5), 15) same(c:Describe(), 'machine ace') same(c.Name, 'ace')")]
    [InlineData("vectors", "local v = c:Move(V(1, 1, 1)) same(v, V(2, 3, 4)) v.X = 9 same((v + V(1, 0, 0)).X, 10) same((v * 2.0).X, 18) same(V(3, 4, 0):Length(), 5) same(V(), V(0, 0, 0))")]
    [InlineData("values change in place", "local t = c.Tally t:Add(5) same(t.Count, 5) same(c.Tally.Count, 0) c.Tally = t same(c.Tally.Count, 5) local o = c.Owned o:Add(2) same(o.Count, 2)")]
    [InlineData("enumerations", "same(T.Gear.Down, 7) c.Gear = T.Gear.Down same(c.Gear, 7)")]
    [InlineData("overloads", "same(c:Load(1), 'int') same(c:Load(1.5), 'double') same(c:Load('1'), 'string') same(c:Load(1, 2), 'int,int') same(c:Load(c), 'Craft') same(c:Load(V(1, 2, 3)), 'Vector3') same(c:Load(print), 'Action')")]
    [InlineData("out and ref", "local ok, n, reads = c:TryRead('12', 5) same(ok, true) same(n, 12) same(reads, 6)")]
    [InlineData("defaults and rest", "same(c:Times(2), 10) same(c:Times(2, 3), 6) same(c:Join('-', 'a', 'b', 'c'), 'a-b-c') same(c:Join('-'), '') same(c:Join('-', {'a', 'b'}), 'a-b')")]
    [InlineData("64-bit integers", "same(c.Serial, 9007199254740993) same(c:Same(math.mininteger), math.mininteger) same(c:Largest(), -1) same(pcall(c.Same, c, 1.5), false)")]
    [InlineData("collections", "same(c[3], 'item 3') same(c:get_Item('x'), 'item x') same(#c.Stores, 3) same(c.Stores[1], 5) c.Stores:Add(10) same(c.Stores[3], 10) c.Codes[0] = 1 same(c.Codes[0], 1) local found, x = c.Ratings:TryGetValue('speed') same(x, 1.5)")]
    [InlineData("pairs", "local sum = 0 for i, code in pairs(c.Codes) do sum = sum + i * code end same(sum, 26) for key, value in pairs(c.Ratings) do same(key, 'speed') same(value, 1.5) end")]
    [InlineData("tables as collections", "same(c:Sum { 1, 2, 3 }, 6) same(c:Rate { speed = 2 }, 2)")]
    [InlineData("generics", "local list = CS.System.Collections.Generic.List(CS.System.Int32)() list:Add(3) same(#list, 1) same(c:NameOf(CS.System.Int64, 5), 'Int64 5')")]
    [InlineData("extension methods", "same(c:Shout('!'), 'ACE!') same(c.Ratings:ValueOr('speed', 0), 1.5) same(c.Ratings:ValueOr('none', 2), 2)")]
    [InlineData("identity", "same(c:Echo(c), c) same(c:Echo(nil), nil) same(c:Echo(V(1, 2, 3)), V(1, 2, 3)) same(rawequal(c:Echo(c), c), true) local t = {} same(c:Echo(t), t) same(c:Echo(print), print)")]
    [InlineData("events", "local sum = 0 local function hit(from, at) same(from, c) sum = sum + at end c:add_Fired(hit) c:Fire(2) c:remove_Fired(hit) same(c.Listeners, 0) c:Fire(2) same(sum, 2)")]
    [InlineData("delegates with out and ref", "same(c:Trade(function(count, text) same(text, 'x') return true, count + 1, 2.5 end), true)")]
    [InlineData("delegates are callable", "local ran c.Landed = function() ran = true end c.Landed() same(ran, true)")]
    [InlineData("coroutines", "local co = coroutine.wrap(function() local n = 0 c:Call(function() n = n + 1 end) coroutine.yield(n) c:Call(function() n = n + 1 end) return n end) same(co(), 1) same(co(), 2)")]
    [InlineData("no way out", "for _, name in ipairs { 'io', 'debug', 'dofile', 'loadfile' } do same(_G[name], nil) end same(os.execute, nil) same(os.getenv, nil) same(package.loadlib, nil) same(#package.searchers, 2) same(load('\\27Lua'), nil) same(CS.System.IO, nil)")]
    public void ScriptsUseObjects(string what, string script)
    {
        // The parameter only names the case in the test results.
        _ = what;
        env.Run(script);
    }

    /// <summary>
    /// Reading a path respects __index, so rank is 3 without being stored, and writing respects
    /// __newindex, which adds the '!'. Reading is lenient: a path through a missing table gives the
    /// default, and a number asked for as an Action gives null. Writing through a missing table
    /// throws.
    /// </summary>
    [Fact]
    public void GlobalsAndPathsAreReadAndWritten()
    {
        env.Run("user = setmetatable({ level = 7, name = 'ace', list = { 1, 2 } }, { __index = function(_, k) return k == 'rank' and 3 or nil end, __newindex = function(t, k, v) rawset(t, k, v .. '!') end })");

        Assert.Equal(7, env.Get<int>("user.level"));
        Assert.Equal(3f, env.Get<float>("user.rank"));
        Assert.Equal("ace", env.Get<string>("user.name"));
        Assert.Equal([1, 2], env.Get<List<int>>("user.list")!);
        Assert.Same(craft, env.Get<Craft>("c"));
        Assert.Equal(50, env.Get<int>("c.Fuel"));
        Assert.Equal(0, env.Get<int>("nobody.level"));
        Assert.Null(env.Get<Action>("user.level"));

        env.Set("user.json", "{}");
        Assert.Equal("{}!", env.Get<string>("user.json"));
        Assert.Throws<LuaException>(() => env.Set("nobody.level", 1));
    }

    /// <summary>
    /// Reward returns nothing itself, so the function's results fill the out parameters from the
    /// first one on: 4, 4 * 2 and the table's bonus of 9.
    /// </summary>
    [Fact]
    public void FunctionsAreDelegates()
    {
        env.Run("function reward(t, a) return a, a * 2, t.bonus end t = { bonus = 9, give = reward }");
        var table = env.Get<LuaTable>("t")!;
        var give = table.Get<Reward>("give")!;
        give(table, 4, out var a, out var b, out var c);

        Assert.Equal((4, 8, 9), (a, b, c));
        // The same Lua function, fetched by two paths, has to give equal delegates.
        Assert.Equal(give, env.Get<Reward>("reward"));
        // The nil at the end must not be dropped from the results.
        Assert.Equal([3L, "x", null], env.Run("return 3, 'x', nil"));
    }

    /// <summary>
    /// Both loops walk the same list at once, so each needs its own position; with a shared one the
    /// inner loop would end the outer. The four rounds add 2 * i + j, which is 0 + 1 + 2 + 3 = 6.
    /// </summary>
    [Fact]
    public void LoopsOverListsNestAndAllocateNothing()
    {
        env.Set("crafts", new List<Craft> { craft, new("b") });
        env.Run("function look() local sum = 0 for i, a in pairs(crafts) do for j, b in pairs(crafts) do sum = sum + 2 * i + j end end same(sum, 6) end");
        Assert.Equal(0, Garbage.Of(env.Get<Action>("look")!));
    }

    /// <summary>
    /// Has no assertion: it passes if Prepare gets through the type without an exception.
    /// </summary>
    [Fact]
    public void PreparingATypeLeavesOutWhatLuaCannotCall()
    {
        // Null tells the environment that this loader doesn't know the module.
        env.AddLoader(name => name == "shop" ? "return function(shop) shop:Load() end"u8.ToArray() : null); // Vector3.Load takes a pointer
        env.Run("require 'shop'");
        env.Prepare(typeof(Vector3));
    }

    /// <summary>
    /// The parameters before the out ones go to Lua as arguments; the out ones are filled from what
    /// the function returns.
    /// </summary>
    delegate void Reward(LuaTable table, int grade, out int fragment, out int shard, out int crystal);
}
