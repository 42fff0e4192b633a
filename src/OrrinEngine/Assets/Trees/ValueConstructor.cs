using System.Collections.Concurrent;
using System.Reflection;
using System.Text.Json;

namespace OrrinEngine;

/// <summary>Makes a small value, like a rectangle or a key of a curve, of what a file gives: a list by place, an object by name.</summary>
sealed class ValueConstructor(ConstructorInfo constructor)
{
    [KeptState("A cache of what reflection or the compiler found.")]
    static readonly ConcurrentDictionary<Type, ValueConstructor[]> known = new();

    readonly ParameterInfo[] parameters = constructor.GetParameters();
    readonly ConstructorInvoker invoker = ConstructorInvoker.Create(constructor);

    /// <param name="read">Turns an item of the file into an argument.</param>
    public static object Make(Type type, ContentNode node, Func<ContentNode, Type, object?> read)
    {
        foreach (var constructor in known.GetOrAdd(type, t => [.. t.GetConstructors().Select(c => new ValueConstructor(c))]))
            if (constructor.Fits(node))
                return constructor.Invoke(node, read);

        throw new FormatException($"These {node.Items.Count} values make no {type.Name}.");
    }

    bool Fits(ContentNode node)
    {
        var used = 0;
        for (var i = 0; i < parameters.Length; i++)
        {
            if (Find(node, i) != null)
                used++;
            else if (!parameters[i].HasDefaultValue)
                return false;
        }

        return used == node.Items.Count;
    }

    object Invoke(ContentNode node, Func<ContentNode, Type, object?> read)
    {
        var arguments = new object?[parameters.Length];
        for (var i = 0; i < arguments.Length; i++)
            arguments[i] = Find(node, i) is { } item ? read(item, parameters[i].ParameterType) : parameters[i].DefaultValue;

        return invoker.Invoke(arguments.AsSpan());
    }

    ContentNode? Find(ContentNode node, int place)
    {
        if (node.Kind == JsonTokenType.StartArray) return place < node.Items.Count ? node.Items[place] : null;
        foreach (var item in node.Items)
            if (item.Name.Equals(parameters[place].Name, StringComparison.OrdinalIgnoreCase))
                return item;

        return null;
    }
}
