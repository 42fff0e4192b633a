using System.Collections;
using static OrrinEngine.LuaNative;

namespace OrrinEngine;

/// <summary>The iterator behind <c>pairs</c>: keys and values of a dictionary, or zero-based indices and items of any other collection.</summary>
sealed class LuaPairs(IEnumerable collection)
{
    static readonly int next = LuaStubs.Add(static L => LuaRead.Object<LuaPairs>(L, 1)!.Next(L));

    public static readonly int Start = LuaStubs.Add(static L =>
    {
        var pairs = new LuaPairs(LuaRead.Object<IEnumerable>(L, 1)!);
        LuaEnv.PushStub(L, next);
        LuaEnv.Of(L).PushObject(L, pairs);
        return 2;
    });

    readonly IEnumerator items = collection is IDictionary map ? map.GetEnumerator() : collection.GetEnumerator();
    int place;

    int Next(nint L)
    {
        if (!items.MoveNext()) return 0;
        var entry = items as IDictionaryEnumerator;
        LuaWrite.Any(L, entry == null ? place++ : entry.Key);
        LuaWrite.Any(L, entry == null ? items.Current : entry.Value);
        return 2;
    }
}
