using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using static OrrinEngine.LuaNative;

namespace OrrinEngine;

/// <summary>The entry points that Lua calls. Each catches every exception, because none may unwind into native code.</summary>
public sealed unsafe partial class LuaEnv
{
    /// <summary>Calls the stub whose index is the closure's upvalue.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int OnCall(nint L)
    {
        try
        {
            return RunStub(L, (int)lua_tointegerx(L, Upvalue(1)));
        }
        catch (Exception error)
        {
            return Of(L).Fail(L, error);
        }
    }

    /// <summary>The <c>__index</c> metamethod of objects. Upvalue 1 caches members (a function for a method, a stub index for a value); upvalue 2 is the type id.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int OnRead(nint L)
    {
        try
        {
            return Read(L);
        }
        catch (Exception error)
        {
            return Of(L).Fail(L, error);
        }
    }

    [MethodImpl(MethodImplOptions.NoInlining)]
    static int Read(nint L)
    {
        var isItem = lua_type(L, 2) == LuaType.Number;
        if (!isItem) lua_pushvalue(L, 2);
        var found = isItem ? lua_rawgeti(L, Upvalue(1), 0) : lua_rawget(L, Upvalue(1));
        if (found is not (LuaType.Function or LuaType.Number)) found = FindMember(L, isItem);
        if (found == LuaType.Function) return 1;
        var stub = (int)lua_tointegerx(L, -1);
        lua_settop(L, isItem ? 2 : 1);
        return RunStub(L, stub);
    }

    /// <summary>Resolves a member on a cache miss, caches it and pushes it.</summary>
    static LuaType FindMember(nint L, bool isItem)
    {
        lua_settop(L, 2);
        var type = LuaTypes.ById((int)lua_tointegerx(L, Upvalue(2)));
        var member = isItem ? LuaMembers.ItemReader(type) : LuaMembers.Reader(type, NameAt(L, 2), isStatic: false);
        lua_pushinteger(L, member.Stub);
        if (member.IsMethod) lua_pushcclosure(L, callEntry, 1);
        Remember(L, isItem);
        return member.IsMethod ? LuaType.Function : LuaType.Number;
    }

    /// <summary>Caches the top value under the member's name, or under 0 for the indexer.</summary>
    static void Remember(nint L, bool isItem)
    {
        if (!isItem) lua_pushvalue(L, 2);
        lua_pushvalue(L, isItem ? -1 : -2);
        if (isItem) lua_rawseti(L, Upvalue(1), 0);
        else lua_rawset(L, Upvalue(1));
    }

    static string NameAt(nint L, int index) =>
        lua_type(L, index) == LuaType.Text ? LuaRead.String(L, index)! : throw new ArgumentException("A member is asked for by its name.");

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int OnWrite(nint L)
    {
        try
        {
            var isItem = lua_type(L, 2) == LuaType.Number;
            if (!isItem) lua_pushvalue(L, 2);
            var found = isItem ? lua_rawgeti(L, Upvalue(1), 0) : lua_rawget(L, Upvalue(1));
            if (found != LuaType.Number)
            {
                lua_settop(L, 3);
                var type = LuaTypes.ById((int)lua_tointegerx(L, Upvalue(2)));
                lua_pushinteger(L, isItem ? LuaMembers.ItemWriter(type) : LuaMembers.Writer(type, NameAt(L, 2), isStatic: false));
                Remember(L, isItem);
            }

            var stub = (int)lua_tointegerx(L, -1);
            lua_settop(L, 3);
            return RunStub(L, stub);
        }
        catch (Exception error)
        {
            return Of(L).Fail(L, error);
        }
    }

    /// <summary>
    /// The <c>__index</c> metamethod of classes. Methods, constants and nested types are cached in the class table. Other values are read each time,
    /// by a stub whose index upvalue 1 caches; upvalue 2 is the type id.
    /// </summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int OnReadStatic(nint L)
    {
        try
        {
            lua_pushvalue(L, 2);
            if (lua_rawget(L, Upvalue(1)) == LuaType.Number) return ReadValue(L, (int)lua_tointegerx(L, -1));

            lua_settop(L, 2);
            var type = LuaTypes.ById((int)lua_tointegerx(L, Upvalue(2)));
            var name = NameAt(L, 2);
            if (type.GetNestedType(name) is { } nested)
            {
                Of(L).PushClass(L, nested);
            }
            else if (type.GetField(name) is { IsLiteral: true } constant && !LuaAccess.IsHidden(constant))
            {
                LuaWrite.Any(L, constant.GetRawConstantValue());
            }
            else
            {
                var member = LuaMembers.Reader(type, name, isStatic: true);
                lua_pushinteger(L, member.Stub);
                if (!member.IsMethod)
                {
                    Remember(L, isItem: false);
                    return ReadValue(L, member.Stub);
                }

                lua_pushcclosure(L, callEntry, 1);
            }

            lua_pushvalue(L, 2);
            lua_pushvalue(L, -2);
            lua_rawset(L, 1);
            return 1;
        }
        catch (Exception error)
        {
            return Of(L).Fail(L, error);
        }

        static int ReadValue(nint L, int stub)
        {
            lua_settop(L, 0);
            return RunStub(L, stub);
        }
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int OnWriteStatic(nint L)
    {
        try
        {
            var type = LuaTypes.ById((int)lua_tointegerx(L, Upvalue(1)));
            var stub = LuaMembers.Writer(type, NameAt(L, 2), isStatic: true);
            lua_copy(L, 3, 1);
            lua_settop(L, 1);
            return RunStub(L, stub);
        }
        catch (Exception error)
        {
            return Of(L).Fail(L, error);
        }
    }

    /// <summary>The <c>__index</c> metamethod of namespaces, whose name is upvalue 1. Returns a class, a nested namespace, or nil.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int OnReadNamespace(nint L)
    {
        try
        {
            var env = Of(L);
            var path = LuaRead.String(L, Upvalue(1));
            var name = path == "" ? NameAt(L, 2) : $"{path}.{NameAt(L, 2)}";
            if (env.classes.Find(name) is { } type) env.PushClass(L, type);
            else if (env.classes.IsNamespace(name)) env.PushNamespace(L, name);
            else return 0;

            lua_pushvalue(L, 2);
            lua_pushvalue(L, -2);
            lua_rawset(L, 1);
            return 1;
        }
        catch (Exception error)
        {
            return Of(L).Fail(L, error);
        }
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int OnDump(nint L, byte* piece, nuint size, nint target)
    {
        ((Stream)GCHandle.FromIntPtr(target).Target!).Write(new ReadOnlySpan<byte>(piece, (int)size));
        return 0;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int OnCollected(nint L)
    {
        Collected(L);
        return 0;
    }

    /// <summary>Must not be inlined: see the remarks of <see cref="LuaNative"/>.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    static void Collected(nint L) => Of(L).Forget(((int*)lua_touserdata(L, 1))[1]);
}
