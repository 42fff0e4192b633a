using System.Globalization;
using System.Reflection;
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace OrrinEngine;

/// <summary>JSON in two forms: dictionaries and lists for data of any shape, and objects of known classes.</summary>
public static class Json
{
    static readonly JsonSerializerSettings lenient = new()
    {
        ContractResolver = new OpenMembers(),
        Culture = CultureInfo.InvariantCulture,
        DateParseHandling = DateParseHandling.None,
        MetadataPropertyHandling = MetadataPropertyHandling.Ignore,
    };

    static readonly JsonSerializerSettings withoutDefaults = new(lenient)
    {
        DefaultValueHandling = DefaultValueHandling.Ignore,
        NullValueHandling = NullValueHandling.Ignore,
    };

    /// <summary>
    /// Parses JSON. Objects become dictionaries in file order, arrays lists, whole numbers <c>long</c> and others <c>double</c>. Invalid text gives
    /// null.
    /// </summary>
    public static object? Parse(string? text) => JsonTree.Read(text);

    /// <summary>Writes dictionaries, lists and plain values without white space. Other objects are written as the text of their ToString.</summary>
    /// <exception cref="ArgumentException">The value contains itself.</exception>
    public static string Write(object? value) => JsonTree.Write(value);

    /// <summary>
    /// Deserialises an object. Names are matched exactly, then ignoring case; unknown ones are ignored. Numbers may be quoted, and dates stay text.
    /// <c>[OnDeserialized]</c> methods run afterwards.
    /// </summary>
    /// <exception cref="JsonException">The text does not fit, as with a null for a number.</exception>
    public static T? To<T>(string text) => JsonConvert.DeserializeObject<T>(text, lenient);

    /// <inheritdoc cref="To{T}(string)"/>
    public static object? To(string text, Type type) => JsonConvert.DeserializeObject(text, type, lenient);

    /// <summary>
    /// Serialises an object's public members in the order of their declaration, enumerations as numbers. Members marked
    /// <see cref="NotForScriptsAttribute"/> are left out, because scripts can call this method.
    /// </summary>
    /// <param name="omitDefaults">Leaves out null, 0 and false; an empty text stays.</param>
    public static string From<T>(T value, bool indented = false, bool omitDefaults = false) =>
        JsonConvert.SerializeObject(value, indented ? Formatting.Indented : Formatting.None, omitDefaults ? withoutDefaults : lenient);

    sealed class OpenMembers : DefaultContractResolver
    {
        protected override JsonProperty CreateProperty(MemberInfo member, MemberSerialization memberSerialization)
        {
            var property = base.CreateProperty(member, memberSerialization);
            if (member.IsDefined(typeof(NotForScriptsAttribute))) property.ShouldSerialize = static _ => false;
            return property;
        }
    }
}
