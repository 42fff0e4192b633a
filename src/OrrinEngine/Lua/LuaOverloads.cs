using System.Reflection;
using static OrrinEngine.LuaNative;

namespace OrrinEngine;

/// <summary>Chooses among methods of one name: first by the number of arguments, then by how well they suit.</summary>
sealed class LuaOverloads(MethodBase[] methods, Type self, int first)
{
    const int MostArguments = 16;

    readonly Overload[] overloads = methods.Select(method => new Overload(method, self, first)).ToArray();
    readonly string name = methods[0].Name;

    public int Call(nint L) => Choose(L).Stub(L);

    Overload Choose(nint L)
    {
        var count = lua_gettop(L) - first + 1;
        Overload? best = null;
        var candidates = 0;
        foreach (var overload in overloads)
        {
            if (!overload.Takes(count)) continue;
            best = overload;
            candidates++;
        }

        if (candidates > 1) best = ChooseBySuit(L, count);
        return best ?? throw new MissingMethodException($"No overload of {self.Name}.{name} takes these {count} arguments.");
    }

    Overload? ChooseBySuit(nint L, int count)
    {
        Span<LuaKind> kinds = stackalloc LuaKind[MostArguments];
        kinds = kinds[..Math.Min(count, MostArguments)];
        for (var i = 0; i < kinds.Length; i++) kinds[i] = LuaFit.KindAt(L, first + i);

        Overload? best = null;
        var bestScore = -1;
        foreach (var overload in overloads)
        {
            if (!overload.Takes(count)) continue;
            var score = overload.Score(L, first, kinds);
            if (score <= bestScore) continue;
            best = overload;
            bestScore = score;
        }

        return best;
    }

    sealed class Overload
    {
        readonly MethodBase method;
        readonly Type self;
        readonly int first;
        readonly int least;
        readonly int most;
        readonly LuaFit[] fits;
        LuaStub? stub;

        public Overload(MethodBase method, Type self, int first)
        {
            (this.method, this.self, this.first) = (method, self, first);
            var given = method.GetParameters().Where(p => !p.IsOut || p.IsIn).ToArray();
            var rest = given.LastOrDefault()?.IsDefined(typeof(ParamArrayAttribute)) == true;
            var types = given.Select(p => p.ParameterType.IsByRef ? p.ParameterType.GetElementType()! : p.ParameterType);
            if (!method.IsStatic && method is MethodInfo) types = types.Prepend(self);
            fits = types.Select(type => new LuaFit(type)).ToArray();
            least = fits.Length - (rest ? 1 : given.Count(p => p.HasDefaultValue));
            most = rest ? int.MaxValue : fits.Length;
        }

        public LuaStub Stub => stub ??= LuaCompiler.Call(method, self, first);

        public bool Takes(int count) => count >= least && count <= most;

        /// <summary>-1 when an argument doesn't suit at all. Arguments that a rest parameter collects don't count.</summary>
        public int Score(nint L, int first, ReadOnlySpan<LuaKind> kinds)
        {
            var sum = 0;
            var compared = Math.Min(most == int.MaxValue ? fits.Length - 1 : fits.Length, kinds.Length);
            for (var i = 0; i < compared; i++)
            {
                var score = fits[i].Score(L, first + i, kinds[i]);
                if (score == 0) return -1;
                sum += score;
            }

            return sum;
        }
    }
}
