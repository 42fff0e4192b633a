/*
 * Describes how Lua can call one method or constructor: how many arguments it accepts and how well
 * the given ones match. The caller filters with Takes, ranks with Score and then runs Stub.
 * Argument positions count from zero, and position 0 lies at stack slot first.
 */
using System.Reflection;

namespace OrrinEngine;

/// <summary>One overload of a method.</summary>
sealed class LuaOverload
{
    readonly MethodBase method;
    readonly Type self;
    readonly int first;
    readonly int least;
    readonly LuaFit[] fits;
    readonly bool takesRest;
    LuaStub? stub;

    public LuaOverload(MethodBase method, Type self, int first)
    {
        this.method = method;
        this.self = self;
        this.first = first;
        var given = method.GetParameters().Where(p => !p.IsOut).ToArray();
        var types = given.Select(p => p.ParameterType.IsByRef ? p.ParameterType.GetElementType()! : p.ParameterType);
        // The receiver of an instance method counts as its first argument. A constructor is not
        // static either, but takes no receiver.
        if (!method.IsStatic && method is MethodInfo) types = types.Prepend(self);
        fits = types.Select(type => new LuaFit(type)).ToArray();
        takesRest = given.LastOrDefault()?.IsDefined(typeof(ParamArrayAttribute)) == true;
        // For an instance method Fire(int a, int b = 2), three fits minus one default give 2: the
        // receiver and a.
        least = fits.Length - (takesRest ? 1 : given.Count(p => p.HasDefaultValue));
    }

    /// <summary>
    /// Compiled on first use, so an overload that is never called costs no compilation.
    /// </summary>
    public LuaStub Stub => stub ??= LuaCompiler.Call(method, self, first);

    public bool Takes(int count) => count >= least && (takesRest || count <= fits.Length);

    /// <summary>The sum of the arguments' scores, or -1 when one does not match. Arguments of a params array are not scored.</summary>
    public int Score(nint L, ReadOnlySpan<LuaKind> kinds, int from, int to)
    {
        var sum = 0;
        if (takesRest) to = Math.Min(to, fits.Length - 1);
        for (var i = from; i < to; i++)
        {
            var score = fits[i].Score(L, first + i, kinds[i]);
            if (score == 0) return -1;
            sum += score;
        }

        return sum;
    }
}
