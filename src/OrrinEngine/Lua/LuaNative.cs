using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text;

namespace OrrinEngine;

/// <summary>The C interface of Lua 5.4 under its own names.</summary>
/// <remarks>
/// Never call a function that can raise a Lua error: its longjmp would skip managed frames. Calls go through <see cref="lua_pcallk"/> only.
/// Functions that neither allocate nor call back use SuppressGCTransition, which makes them several times cheaper.
/// A method that Lua calls may use those only inside a try block or in a method that is not inlined. Otherwise the JIT places its GC poll
/// after the transition back to native code, and a collection at that moment crashes the process at the next callback.
/// </remarks>
static unsafe class LuaNative
{
    const string Library = "lua54";

    public const int Registry = -1001000;
    public const int GlobalsIndex = 2; // in the registry
    public const int AllResults = -1;
    public const int CountHook = 8;
    public const int CollectNow = 2;
    public const int CountKilobytes = 3;

    static readonly nint library = NativeLibrary.Load(Library, typeof(KeraLua.Lua).Assembly, null);

    [DllImport(Library), SuppressGCTransition] public static extern int lua_gettop(nint L);
    [DllImport(Library), SuppressGCTransition] public static extern LuaType lua_type(nint L, int index);
    [DllImport(Library), SuppressGCTransition] public static extern int lua_isinteger(nint L, int index);
    [DllImport(Library), SuppressGCTransition] public static extern double lua_tonumberx(nint L, int index, int* ok);
    [DllImport(Library), SuppressGCTransition] public static extern long lua_tointegerx(nint L, int index, int* ok);
    [DllImport(Library), SuppressGCTransition] public static extern int lua_toboolean(nint L, int index);
    [DllImport(Library), SuppressGCTransition] public static extern nint lua_touserdata(nint L, int index);
    [DllImport(Library), SuppressGCTransition] public static extern nint lua_tothread(nint L, int index);
    [DllImport(Library), SuppressGCTransition] public static extern nuint lua_rawlen(nint L, int index);
    [DllImport(Library), SuppressGCTransition] public static extern void lua_pushnumber(nint L, double value);
    [DllImport(Library), SuppressGCTransition] public static extern void lua_pushinteger(nint L, long value);
    [DllImport(Library), SuppressGCTransition] public static extern void lua_pushboolean(nint L, int value);
    [DllImport(Library), SuppressGCTransition] public static extern void lua_pushnil(nint L);
    [DllImport(Library), SuppressGCTransition] public static extern void lua_pushlightuserdata(nint L, nint value);
    [DllImport(Library), SuppressGCTransition] public static extern void lua_pushvalue(nint L, int index);
    [DllImport(Library), SuppressGCTransition] public static extern LuaType lua_rawgeti(nint L, int table, long key);
    [DllImport(Library), SuppressGCTransition] public static extern LuaType lua_rawget(nint L, int table);
    [DllImport(Library), SuppressGCTransition] public static extern int lua_rawequal(nint L, int a, int b);
    [DllImport(Library), SuppressGCTransition] public static extern int lua_getmetatable(nint L, int index);
    [DllImport(Library), SuppressGCTransition] public static extern void lua_rotate(nint L, int index, int by);
    [DllImport(Library), SuppressGCTransition] public static extern void lua_copy(nint L, int from, int to);

    /// <summary>Sets the stack's size. It may skip the GC transition only because no to-be-closed value is on the stack wherever C# calls it.</summary>
    [DllImport(Library), SuppressGCTransition] public static extern void lua_settop(nint L, int index);

    [DllImport(Library)] public static extern nint lua_tolstring(nint L, int index, nuint* length);
    [DllImport(Library)] public static extern nint lua_pushlstring(nint L, byte* text, nuint length);
    [DllImport(Library)] public static extern void lua_pushcclosure(nint L, nint function, int upvalues);
    [DllImport(Library)] public static extern void lua_createtable(nint L, int items, int fields);
    [DllImport(Library)] public static extern nint lua_newuserdatauv(nint L, nuint size, int values);
    [DllImport(Library)] public static extern int lua_setmetatable(nint L, int index);
    [DllImport(Library)] public static extern void lua_rawset(nint L, int table);
    [DllImport(Library)] public static extern void lua_rawseti(nint L, int table, long key);
    [DllImport(Library)] public static extern int lua_next(nint L, int table);
    [DllImport(Library)] public static extern int lua_checkstack(nint L, int slots);
    [DllImport(Library)] public static extern void lua_toclose(nint L, int index);
    [DllImport(Library)] public static extern int lua_pcallk(nint L, int arguments, int results, int handler, nint context, nint continuation);
    [DllImport(Library)] public static extern void lua_concat(nint L, int count);
    [DllImport(Library)] public static extern int lua_gc(nint L, int what, int argument);
    [DllImport(Library)] public static extern void lua_sethook(nint L, nint hook, int mask, int count);
    [DllImport(Library)] public static extern void lua_close(nint L);
    [DllImport(Library)] public static extern int lua_dump(nint L, delegate* unmanaged[Cdecl]<nint, byte*, nuint, nint, int> writer, nint target, int strip);
    [DllImport(Library)] public static extern int luaL_ref(nint L, int table);
    [DllImport(Library)] public static extern void luaL_unref(nint L, int table, int reference);
    [DllImport(Library)] public static extern void luaL_where(nint L, int level);
    [DllImport(Library)] public static extern int luaL_loadbufferx(nint L, byte* text, nuint length, byte* name, byte* mode);
    [DllImport(Library)] public static extern nint luaL_newstate();
    [DllImport(Library)] public static extern void luaL_requiref(nint L, byte* name, nint opener, int isGlobal);

    /// <summary>The pseudo-index of a C closure's upvalue.</summary>
    public static int Upvalue(int number) => Registry - number;

    public static long lua_tointegerx(nint L, int index) => lua_tointegerx(L, index, null);

    public static nint Symbol(string name) => NativeLibrary.GetExport(library, name);

    public static void Pop(nint L, int count = 1) => lua_settop(L, -count - 1);

    /// <summary>Removes the value below the top one.</summary>
    public static void DropSecond(nint L)
    {
        lua_copy(L, -1, -2);
        lua_settop(L, -2);
    }

    [SkipLocalsInit]
    public static void PushText(nint L, ReadOnlySpan<char> text)
    {
        const int small = 256;
        Span<byte> bytes = text.Length <= small ? stackalloc byte[small * 3] : new byte[Encoding.UTF8.GetByteCount(text)];
        PushBytes(L, bytes[..Encoding.UTF8.GetBytes(text, bytes)]);
    }

    public static void PushBytes(nint L, ReadOnlySpan<byte> bytes)
    {
        fixed (byte* start = bytes) lua_pushlstring(L, start, (nuint)bytes.Length);
    }

    /// <summary>The bytes of a Lua string. They are valid while the string is on the stack.</summary>
    public static ReadOnlySpan<byte> BytesAt(nint L, int index)
    {
        nuint length;
        var start = lua_tolstring(L, index, &length);
        return new ReadOnlySpan<byte>((void*)start, (int)length);
    }
}
