namespace OrrinEngine;

/// <summary>A managed function callable from Lua. It reads its arguments from the stack, pushes its results and returns their count.</summary>
delegate int LuaStub(nint L);

/// <summary>The table of all stubs. Closures carry an index into it, so one native entry point serves them all.</summary>
[KeptState("A cache of what reflection or the compiler found.")]
static class LuaStubs
{
    static int count;

    public static LuaStub[] All { get; private set; } = new LuaStub[256];

    public static int Add(LuaStub stub)
    {
        if (count == All.Length) All = [.. All, .. new LuaStub[count]];
        All[count] = stub;
        return count++;
    }
}
