using System.Linq.Expressions;
using System.Reflection;
using static System.Linq.Expressions.Expression;

namespace OrrinEngine;

/// <summary>Compiles stubs with expression trees: read the arguments from the Lua stack, access the member, push the results.</summary>
static class LuaCompiler
{
    static readonly ParameterExpression state = Parameter(typeof(nint), "L");
    static readonly MethodCallExpression count = Expression.Call(typeof(LuaNative), nameof(LuaNative.lua_gettop), null, state);

    /// <summary>Compiles one stub for all overloads of a method.</summary>
    /// <param name="first">The stack index of the first argument. The object itself counts as an argument.</param>
    public static LuaStub Group(MethodBase[] methods, Type self, int first)
    {
        var callable = methods.Where(IsCallable).ToArray();
        var plain = callable.Where(m => !m.ContainsGenericParameters).ToArray();
        var generic = callable.OfType<MethodInfo>().Where(m => m.IsGenericMethodDefinition).ToArray();
        var stub = plain.Length switch
        {
            0 => null,
            1 => Call(plain[0], self, first),
            _ => new LuaOverloads(plain, self, first).Call,
        };
        if (generic.Length > 0) return new LuaGenerics(generic, stub, self, first).Call;
        return stub ?? throw new MissingMethodException($"{self.Name}.{methods[0].Name} can't be called from Lua.");
    }

    /// <summary>
    /// Compiles the stub that calls a method. Out parameters take no argument; they and ref parameters are returned as further results. Missing
    /// arguments at the end get their default values.
    /// </summary>
    public static LuaStub Call(MethodBase method, Type self, int first)
    {
        var locals = new List<ParameterExpression>();
        var body = new List<Expression>();
        var arguments = new List<Expression>();
        var returned = new List<Expression>();
        var index = first;

        var target = method.IsStatic || method is ConstructorInfo ? null : Self(self, method, index++, locals, body);
        foreach (var parameter in method.GetParameters())
        {
            if (!parameter.ParameterType.IsByRef)
            {
                arguments.Add(Argument(parameter, index++));
                continue;
            }

            var local = Variable(parameter.ParameterType.GetElementType()!);
            locals.Add(local);
            arguments.Add(local);
            if (!parameter.IsOut) body.Add(Assign(local, LuaRead.Expression(state, local.Type, Constant(index++))));
            if (!parameter.IsIn) returned.Add(local);
        }

        Expression call = method is ConstructorInfo constructor ? New(constructor, arguments) : Expression.Call(target, (MethodInfo)method, arguments);
        if (call.Type != typeof(void))
        {
            var result = Variable(call.Type);
            locals.Add(result);
            returned.Insert(0, result);
            call = Assign(result, call);
        }

        body.Add(call);
        if (target is ParameterExpression changed) body.Add(Replace(changed, first));
        body.AddRange(returned.Select(value => LuaWrite.Expression(state, value)));
        return Compile(locals, body, returned.Count);
    }

    public static LuaStub ReadField(FieldInfo field, Type self) =>
        Compile([], [LuaWrite.Expression(state, Field(field.IsStatic ? null : Owner(self), field))], 1);

    /// <summary>
    /// Compiles the stub that writes a field or property. The stack holds the object, its name and the new value; for a static member only the value.
    /// </summary>
    public static LuaStub Write(MemberInfo member, Type type, bool isStatic, Type self)
    {
        if (isStatic) return Compile([], [Assign(MakeMemberAccess(null, member), Read(type, 1))], 0);
        if (!LuaTypes.IsInline(self)) return Compile([], [Assign(MakeMemberAccess(Owner(self), member), Read(type, 3))], 0);
        var value = Variable(self);
        return Compile([value], [Assign(value, Read(self, 1)), Assign(MakeMemberAccess(value, member), Read(type, 3)), Replace(value, 1)], 0);
    }

    public static LuaStub ReadElement(Type array) =>
        Compile([], [LuaWrite.Expression(state, ArrayIndex(Read(array, 1), Read(typeof(int), 2)))], 1);

    public static LuaStub WriteElement(Type array) =>
        Compile([], [Assign(ArrayAccess(Read(array, 1), Read(typeof(int), 2)), Read(array.GetElementType()!, 3))], 0);

    /// <summary>The constructor stub of a struct. With no arguments it returns the default value.</summary>
    public static LuaStub MakeStruct(Type type)
    {
        var empty = Compile([], [LuaWrite.Expression(state, Default(type))], 1);
        if (LuaMembers.ConstructorsOf(type) is not { Length: > 0 } constructors) return empty;
        var made = Group(constructors, type, 2);
        return L => LuaNative.lua_gettop(L) == 1 ? empty(L) : made(L);
    }

    /// <summary>False for methods with pointers or spans, which Lua doesn't have.</summary>
    public static bool IsCallable(MethodBase method) =>
        !method.GetParameters().Any(p => p.ParameterType.IsPointer || p.ParameterType.IsByRefLike) &&
        method is not MethodInfo { ReturnType: { IsByRef: true } or { IsByRefLike: true } or { IsPointer: true } };

    static Expression Argument(ParameterInfo parameter, int index)
    {
        var type = parameter.ParameterType;
        if (parameter.IsDefined(typeof(ParamArrayAttribute)))
            return Expression.Call(typeof(LuaRead), nameof(LuaRead.Rest), [type.GetElementType()!], state, Constant(index));

        var given = Read(type, index);
        if (!parameter.HasDefaultValue) return given;
        var value = parameter.DefaultValue;
        Expression left = value == null ? Default(type) : Expression.Convert(Constant(type.IsEnum ? Enum.ToObject(type, value) : value), type);
        return Condition(LessThan(count, Constant(index)), left, given);
    }

    /// <summary>The receiver of a call. An inline struct is copied out of its userdata, and copied back when the method may have changed it.</summary>
    static Expression Self(Type self, MethodBase method, int index, List<ParameterExpression> locals, List<Expression> body)
    {
        if (!self.IsValueType) return Read(method.DeclaringType!.IsAssignableFrom(self) ? self : method.DeclaringType, index);
        if (!LuaTypes.IsInline(self)) return Owner(self);
        var isReadOnly = IsReadOnly(self) || IsReadOnly(method) || method.DeclaringType != self;
        if (isReadOnly) return Read(self, index);
        var value = Variable(self);
        locals.Add(value);
        body.Add(Assign(value, Read(self, index)));
        return value;
    }

    static bool IsReadOnly(MemberInfo member) => member.IsDefined(typeof(System.Runtime.CompilerServices.IsReadOnlyAttribute), false);

    /// <summary>The object whose member is accessed. A boxed struct is changed in place.</summary>
    static Expression Owner(Type self) => self.IsValueType && !LuaTypes.IsInline(self) ? Unbox(Read(typeof(object), 1), self) : Read(self, 1);

    static Expression Read(Type type, int index) => LuaRead.Expression(state, type, Constant(index));

    static Expression Replace(Expression value, int index) =>
        Expression.Call(typeof(LuaWrite), nameof(LuaWrite.Replace), [value.Type], state, Constant(index), value);

    static LuaStub Compile(IEnumerable<ParameterExpression> locals, IEnumerable<Expression> body, int results) =>
        Lambda<LuaStub>(Block(locals, [.. body, Constant(results)]), state).Compile();
}
