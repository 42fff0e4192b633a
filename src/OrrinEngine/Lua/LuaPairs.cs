using System.Collections;
using static OrrinEngine.LuaNative;

namespace OrrinEngine;

/// <summary>The iterator behind <c>pairs</c>: keys and values of a dictionary, or zero-based indices and items of any other collection.</summary>
sealed class LuaPairs(IEnumerable collection)
{
    static readonly int next = LuaStubs.Add(static L => LuaRead.Object<LuaPairs>(L, 1)!.Next(L));
    static readonly int nextItem = LuaStubs.Add(NextItem);

    public static readonly int Start = LuaStubs.Add(static L =>
    {
        var collection = LuaRead.Object<IEnumerable>(L, 1)!;
        var isList = collection is IList and not IDictionary;
        LuaEnv.PushStub(L, isList ? nextItem : next);
        LuaEnv.Of(L).PushObject(L, isList ? collection : new LuaPairs(collection));
        return 2;
    });

    readonly IEnumerator items = collection is IDictionary map ? map.GetEnumerator() : collection.GetEnumerator();
    int place;

    /// <summary>Lists need no iterator object, because Lua passes the last index. Scripts that look through one in each frame allocate nothing.</summary>
    static int NextItem(nint L)
    {
        var list = LuaRead.Object<IList>(L, 1)!;
        var index = lua_type(L, 2) == LuaType.Nil ? 0 : LuaRead.Int32(L, 2) + 1;
        if (index >= list.Count) return 0;
        lua_pushinteger(L, index);
        LuaWrite.Any(L, list[index]);
        return 2;
    }

    int Next(nint L)
    {
        if (!items.MoveNext()) return 0;
        var entry = items as IDictionaryEnumerator;
        LuaWrite.Any(L, entry == null ? place++ : entry.Key);
        LuaWrite.Any(L, entry == null ? items.Current : entry.Value);
        return 2;
    }
}
