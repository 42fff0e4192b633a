/*
 * Finds the overload that suits the arguments on the Lua stack and runs its stub. Call narrows the
 * overloads by argument count, and Choose compares argument types unless exactly one is left. The
 * lists for up to MostCompared arguments are kept in byCount, so repeated calls skip the filter.
 */
using System.Reflection;
using System.Runtime.CompilerServices;
using static OrrinEngine.LuaNative;

namespace OrrinEngine;

/// <summary>Overload resolution: first by argument count, then by best match.</summary>
sealed class LuaOverloads(MethodBase[] methods, Type self, int first)
{
    const int MostCompared = 16;

    readonly LuaOverload[] all = methods.Select(method => new LuaOverload(method, self, first)).ToArray();
    readonly LuaOverload[]?[] byCount = new LuaOverload[MostCompared + 1][];

    /// <summary>The first argument to compare. The receiver matches every overload, so it is skipped.</summary>
    readonly int compared = methods.All(m => !m.IsStatic && m is MethodInfo || m.IsDefined(typeof(ExtensionAttribute))) ? 1 : 0;

    public int Call(nint L)
    {
        // With first = 2 and a stack top of 4, count is 3.
        var count = lua_gettop(L) - first + 1;
        var candidates = count > MostCompared ? Taking(count) : byCount[count] ??= Taking(count);
        return (candidates.Length == 1 ? candidates[0] : Choose(L, candidates, Math.Min(count, MostCompared))).Stub(L);
    }

    LuaOverload[] Taking(int count) => Array.FindAll(all, overload => overload.Takes(count));

    [SkipLocalsInit]
    LuaOverload Choose(nint L, LuaOverload[] candidates, int count)
    {
        // This memory starts uninitialized. Entries below compared are not filled, so Score must
        // start at compared too.
        Span<LuaKind> kinds = stackalloc LuaKind[MostCompared];
        for (var i = compared; i < count; i++) kinds[i] = LuaFit.KindAt(L, first + i);

        LuaOverload? best = null;
        var bestScore = -1;
        foreach (var overload in candidates)
        {
            var score = overload.Score(L, kinds, compared, count);
            // A tie keeps the earlier overload. A mismatch scores -1, which can't beat the initial
            // -1, so it is not chosen.
            if (score <= bestScore) continue;
            best = overload;
            bestScore = score;
            if (score == LuaFit.Best * (count - compared)) break;
        }

        return best ?? throw new MissingMethodException($"No overload of {self.Name}.{methods[0].Name} takes these {count - compared} arguments.");
    }
}
