namespace OrrinEngine;

/// <summary>A function that Lua calls: takes its arguments from the stack, leaves results on top and says how many.</summary>
delegate int LuaStub(nint L);

/// <summary>All functions that Lua can call, by number: one entry from C into C# serves them all.</summary>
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
