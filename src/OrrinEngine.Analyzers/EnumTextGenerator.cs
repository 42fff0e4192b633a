/*
 * Generates, at compile time, a static class of text conversions for a type that carries the
 * marker attribute. Initialize reduces the marked symbol to three strings, and Write puts these
 * into a source template. The generated methods hold no tables of their own: they forward to
 * Zarn.EnumTexts, so a change of its members must be matched in the template.
 */
using Microsoft.CodeAnalysis;

namespace OrrinEngine.Analyzers;

/// <summary>Writes the class of conversions that each enumeration marked with EnumGenerator has: ChannelId gets ChannelIdExtensions.</summary>
[Generator]
public sealed class EnumTextGenerator : IIncrementalGenerator
{
    const string Marker = "Zarn.EnumGeneratorAttribute";

    public void Initialize(IncrementalGeneratorInitializationContext context)
    {
        // Strings are passed on instead of the symbol because they compare by value: after an edit
        // that leaves them equal, the output need not be written again. A public ChannelId in
        // namespace A.B gives "ChannelId", "namespace A.B;" and "public". In the global namespace
        // the second is empty, and any accessibility other than public becomes "internal".
        var names = context.SyntaxProvider.ForAttributeWithMetadataName(
            Marker,
            static (_, _) => true,
            static (found, _) => (
                found.TargetSymbol.Name,
                Space: found.TargetSymbol.ContainingNamespace is { IsGlobalNamespace: false } space ? $"namespace {space.ToDisplayString()};" : "",
                Access: found.TargetSymbol.DeclaredAccessibility == Accessibility.Public ? "public" : "internal"));

        context.RegisterSourceOutput(names, static (output, e) => output.AddSource($"{e.Name}Extensions.g.cs", Write(e.Name, e.Space, e.Access)));
    }

    /// <summary>
    /// With two dollar signs, double braces insert a value and single braces are plain C#. The
    /// descriptions come from Names, not from DisplayNames, so ToDescriptionFast gives the same
    /// text as ToStringFast. Type names are written with their namespaces, so the output needs no
    /// using directives.
    /// </summary>
    static string Write(string name, string space, string access) => $$"""
        #nullable enable
        {{space}}

        /// <summary>Texts of <see cref="{{name}}"/>. Without a default text the conversions refuse what is no member.</summary>
        {{access}} static class {{name}}Extensions
        {
            public static System.Collections.Generic.IReadOnlyDictionary<{{name}}, string> DisplayNamesDictionary => Zarn.EnumTexts<{{name}}>.DisplayNames;

            public static System.Collections.Generic.IReadOnlyDictionary<{{name}}, string> DisplayDescriptionsDictionary => Zarn.EnumTexts<{{name}}>.Names;

            public static bool TryParse(string? name, out {{name}} value) => Zarn.EnumTexts<{{name}}>.TryParse(name, out value);

            public static string ToStringFast(this {{name}} states, string? defaultValue = null) => Zarn.EnumTexts<{{name}}>.Find(Zarn.EnumTexts<{{name}}>.Names, states, defaultValue);

            public static string ToDisplayFast(this {{name}} states, string? defaultValue = null) => Zarn.EnumTexts<{{name}}>.Find(Zarn.EnumTexts<{{name}}>.DisplayNames, states, defaultValue);

            public static string ToDescriptionFast(this {{name}} states, string? defaultValue = null) => states.ToStringFast(defaultValue);

            public static bool IsDefinedFast(this {{name}} states) => Zarn.EnumTexts<{{name}}>.Names.ContainsKey(states);

            public static bool IsDefinedFast(string? states) => TryParse(states, out _);

            public static {{name}}[] GetValuesFast() => [.. Zarn.EnumTexts<{{name}}>.Declared];

            public static string[] GetNamesFast() => System.Array.ConvertAll(GetValuesFast(), value => value.ToStringFast());

            public static int GetLengthFast() => Zarn.EnumTexts<{{name}}>.Names.Count;
        }
        """;
}
