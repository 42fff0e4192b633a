/*
 * Turns an object logged through Serilog into a property tree without its secret-named entries.
 * TryDestructure picks the form by runtime type: dictionaries and JSON objects have their keys
 * filtered at each call, while other objects use the member list that Find builds and known caches
 * per type. Nested values go back to the factory with destructuring on, so the same choice and
 * filter apply at every level below.
 */
using System.Collections;
using System.Collections.Concurrent;
using System.Diagnostics.CodeAnalysis;
using System.Reflection;
using Newtonsoft.Json.Linq;
using Serilog.Core;
using Serilog.Events;

namespace OrrinEngine;

/// <summary>What <c>{@Name}</c> in a template shows of an object: its public members without secrets.</summary>
sealed class SecretsPolicy : IDestructuringPolicy
{
    [KeptState("A cache of what reflection or the compiler found.")]
    static readonly ConcurrentDictionary<Type, MemberInfo[]> known = new();

    public bool TryDestructure(object value, ILogEventPropertyValueFactory factory, [NotNullWhen(true)] out LogEventPropertyValue? result)
    {
        // The JSON cases must precede IEnumerable, because every JToken is enumerable. A JArray
        // does end there: null leaves it to Serilog, which walks the items and destructures each
        // in turn.
        result = value switch
        {
            EngineObject => new ScalarValue(value.ToString()),
            JValue json => new ScalarValue(json.Value),
            JObject json => Dictionary(json.Properties().Select(static member => (member.Name, (object?)member.Value)), factory),
            IDictionary members => Dictionary(members.Keys.Cast<object>().Select(key => (key.ToString()!, members[key])), factory),
            IEnumerable or Delegate or MemberInfo => null,
            _ => Members(value, factory),
        };
        return result != null;
    }

    static DictionaryValue Dictionary(IEnumerable<(string Name, object? Value)> members, ILogEventPropertyValueFactory factory) =>
        new(members
            .Where(static member => !Secrets.IsSecret(member.Name))
            .Select(member => KeyValuePair.Create(new ScalarValue(member.Name), factory.CreatePropertyValue(member.Value, destructureObjects: true))));

    static StructureValue Members(object value, ILogEventPropertyValueFactory factory) =>
        new(known.GetOrAdd(value.GetType(), Find)
            .Select(member => new LogEventProperty(member.Name, factory.CreatePropertyValue(Read(member, value), destructureObjects: true))));

    static MemberInfo[] Find(Type type) =>
        type.GetMembers(BindingFlags.Instance | BindingFlags.Public)
            .Where(static member => member is FieldInfo || (member is PropertyInfo { CanRead: true } property && property.GetIndexParameters().Length == 0))
            .Where(static member => !Secrets.IsSecret(member.Name) && !member.IsDefined(typeof(NotLoggedAttribute)))
            .ToArray();

    static object? Read(MemberInfo member, object owner)
    {
        try
        {
            return member is FieldInfo field ? field.GetValue(owner) : ((PropertyInfo)member).GetValue(owner);
        }
        catch (TargetInvocationException error)
        {
            // Reflection wraps what a getter throws. The inner message is logged in place of the
            // value, so one failing property doesn't cost the others.
            return error.InnerException?.Message;
        }
    }
}
