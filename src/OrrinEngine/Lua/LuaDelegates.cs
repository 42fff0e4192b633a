/*
 * Builds delegates that forward their calls to a Lua function. Make takes the maker cached for the
 * delegate type, or has Compile build one from expression trees, and the maker binds one
 * LuaFunction to a new delegate. When called, that delegate pushes its arguments, runs the
 * function, reads the results and restores the stack.
 */
using System.Linq.Expressions;
using System.Reflection;

namespace OrrinEngine;

/// <summary>Turns Lua functions into delegates of any type.</summary>
[KeptState("A cache of what reflection or the compiler found.")]
static class LuaDelegates
{
    static readonly Dictionary<Type, Func<LuaFunction, Delegate>> makers = [];

    public static Delegate Make(Type type, LuaFunction function)
    {
        if (!makers.TryGetValue(type, out var make)) makers[type] = make = Compile(type);
        return make(function);
    }

    static Func<LuaFunction, Delegate> Compile(Type type)
    {
        var invoke = type.GetMethod("Invoke") ?? throw new ArgumentException($"{type.Name} is no delegate that a Lua function can stand for.");
        var function = Expression.Parameter(typeof(LuaFunction));
        var parameters = invoke.GetParameters().Select(p => Expression.Parameter(p.ParameterType, p.Name)).ToArray();
        // An out parameter passes nothing in and an in parameter takes nothing back, while a ref
        // parameter does both.
        var given = parameters.Where((_, i) => !invoke.GetParameters()[i].IsOut).ToArray();
        var returned = parameters.Where((p, i) => p.IsByRef && !invoke.GetParameters()[i].IsIn).ToArray();
        var result = invoke.ReturnType == typeof(void) ? null : Expression.Variable(invoke.ReturnType);
        var results = returned.Length + (result == null ? 0 : 1);

        var L = Expression.Variable(typeof(nint));
        var start = Expression.Variable(typeof(int));
        var body = new List<Expression>();
        foreach (var parameter in given) body.Add(LuaWrite.Expression(L, parameter));
        body.Add(Call(function, nameof(LuaFunction.EndCall), L, start, Expression.Constant(given.Length), Expression.Constant(results)));
        // Results are read by their distance from the top of the stack, the return value first.
        // For int F(ref int a, out int b) there are three: -3 is the return value, -2 is a and -1
        // is b.
        var place = -results;
        if (result != null) body.Add(Expression.Assign(result, LuaRead.Expression(L, result.Type, Expression.Constant(place++))));
        foreach (var parameter in returned) body.Add(TakeBack(L, parameter, place++, keepsValue: given.Contains(parameter)));
        body.Add(result ?? (Expression)Expression.Empty());

        // The finally part drops everything from start upwards, even if the call or a conversion
        // throws. Enter and BeginCall run before the try because the cleanup needs the L and start
        // they set.
        var callThenClean = Expression.TryFinally(
            Expression.Block(invoke.ReturnType, body),
            Expression.Call(typeof(LuaNative), nameof(LuaNative.lua_settop), null, L, Expression.Subtract(start, Expression.Constant(1))));
        var call = Expression.Block(
            result == null ? [L, start] : [L, start, result],
            Expression.Assign(L, Call(function, nameof(LuaFunction.Enter))),
            Expression.Assign(start, Call(function, nameof(LuaFunction.BeginCall), L, Expression.Constant(given.Length))),
            callThenClean);
        return Expression.Lambda<Func<LuaFunction, Delegate>>(Expression.Lambda(type, call, parameters), function).Compile();
    }

    /// <summary>A ref parameter keeps its value when the function returns nothing for it.</summary>
    static Expression TakeBack(Expression L, ParameterExpression parameter, int place, bool keepsValue)
    {
        var index = Expression.Constant(place);
        var take = Expression.Assign(parameter, LuaRead.Expression(L, parameter.Type, index));
        // An out parameter has no earlier value to keep, so it is assigned even from nil.
        if (!keepsValue) return take;
        var kind = Expression.Call(typeof(LuaNative), nameof(LuaNative.lua_type), null, L, index);
        return Expression.IfThen(Expression.NotEqual(kind, Expression.Constant(LuaType.Nil)), take);
    }

    /// <summary>
    /// The lookup finds only non-public instance methods; for a public one it would return null and
    /// Expression.Call would throw.
    /// </summary>
    static MethodCallExpression Call(Expression function, string method, params Expression[] arguments) =>
        Expression.Call(function, typeof(LuaFunction).GetMethod(method, BindingFlags.Instance | BindingFlags.NonPublic)!, arguments);
}
